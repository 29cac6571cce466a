#pragma once

#include "engine/ui/Selectable.h"

namespace engine {

class Label;

// One of several texts, chosen from a list that opens on a press.
class DropDown : public Selectable, public ClickHandler {
public:
	Event<int> OnChanged;

	int Value() const { return value; }
	void SetValue(int index);
	void SetWithoutNotify(int index);
	const std::vector<std::string>& Options() const { return options; }
	bool IsOpen() const { return open_; }
	void Open();
	void Close();

	void Press() override { open_ ? Close() : Open(); }
	void PointerClick(const PointerEvent&) override { Press(); }

protected:
	void Created() override;
	void Enabled() override { Show(); }
	void Frame() override;
	void Disabled() override;

private:
	void Show();
	void Choose(int index);

	std::vector<std::string> options;
	std::string table = "GameStrings";
	int value = 0;
	Ref<Label> label;    // shows the chosen one
	Ref<Object> list;    // opens
	Ref<Object> sample;  // a row of it with a Button and a Label
	bool open_ = false;
	std::vector<Ref<Object>> rows_;

	BOOST_DESCRIBE_CLASS(DropDown, (Selectable), (), (), (options, table, value, label, list, sample))
};

}  // namespace engine
