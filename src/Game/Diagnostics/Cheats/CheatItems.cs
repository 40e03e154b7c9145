/*
 * Provides the rows of the cheat panel, one class for each kind of cheat. CheatItemBase.Setup
 * calls Init, which casts the cheat to the kind its row expects, shows the present value where
 * there is one, and joins the control's events to the cheat's action. Values are filled in before
 * the handlers are joined, so that filling a control does not run the cheat. Init only adds
 * handlers, so a row is to be set up once.
 */
using Fennow.Engine.UI;

namespace Fennow.Game.Diagnostics.Cheats;

public sealed class CheatItemNoInput : CheatItemBase
{
    public required Button ActionButton { get; set; }

    protected override void Init(CheatData cheatData) => ActionButton.Click += ((CheatDataNoInput)cheatData).Action;
}

public sealed class CheatItemBoolInput : CheatItemBase
{
    private bool currentState;

    public required Button ActionButton { get; set; }

    protected override void Init(CheatData cheatData)
    {
        var data = (CheatDataBoolInput)cheatData;
        Show(data.GetCheatDefaultValue());
        ActionButton.Click += () =>
        {
            // The row flips its own copy of the state before the action runs, so the action gets
            // the new state: a click on "TRUE" shows "FALSE" and passes false.
            Show(!currentState);
            data.Action(currentState);
        };
    }

    private void Show(bool state)
    {
        currentState = state;
        ActionButton.Label?.Value = state ? "TRUE" : "FALSE";
    }
}

public sealed class CheatItemStringInput : CheatItemBase
{
    public required InputField InputField { get; set; }

    public required Button ActionButton { get; set; }

    protected override void Init(CheatData cheatData)
    {
        var data = (CheatDataStringInput)cheatData;
        InputField.Value = data.GetStringDefaultValue();
        InputField.Submitted += data.Action;
        ActionButton.Click += () => data.Action(InputField.Value);
    }
}

public sealed class CheatItemDropdownInput : CheatItemBase
{
    public required DropDown Dropdown { get; set; }

    protected override void Init(CheatData cheatData)
    {
        var data = (CheatDataDropdownInput)cheatData;
        Dropdown.Options = data.GetDropdownValues();
        // IndexOf gives -1 for a default that is not among the options, and Math.Max turns that
        // into 0, the first option.
        Dropdown.Value = Math.Max(0, Dropdown.Options.ToList().IndexOf(data.GetDropdownDefaultValue()));
        Dropdown.Changed += index => data.Action(Dropdown.Options[index]);
    }
}

/// <summary>Runs its cheat when the handle is let go, not while it moves.</summary>
public sealed class CheatItemSliderInput : CheatItemBase
{
    public required Slider Slider { get; set; }

    public required Text MinValueText { get; set; }

    public required Text MaxValueText { get; set; }

    public required Text CurrentValueText { get; set; }

    protected override void Init(CheatData cheatData)
    {
        var data = (CheatDataSliderInput)cheatData;
        var format = data.UseWholeNumbers ? "F0" : "F2";
        (Slider.Minimum, Slider.Maximum, Slider.Step) = data.UseWholeNumbers
            ? (MathF.Round(data.SliderMinValue), MathF.Round(data.SliderMaxValue), 1)
            : (data.SliderMinValue, data.SliderMaxValue, 0);
        Slider.Value = data.UseWholeNumbers ? MathF.Round(data.GetSliderDefaultValue()) : data.GetSliderDefaultValue();
        (MinValueText.Value, MaxValueText.Value) = (Slider.Minimum.ToString(format), Slider.Maximum.ToString(format));
        Show(Slider.Value);
        Slider.Changed += Show;
        Slider.Object.Add<PointerTrigger>().Add(PointerEventKind.Up, _ =>
        {
            // Until the release only the label is snapped. Here the slider itself takes the
            // snapped value, and that is what the action gets.
            Slider.Value = Snap(Slider.Value);
            data.Action(Slider.Value);
        });

        // Rounds to the nearest multiple of the step: with a step of 0.25, 0.6 is 2.4 steps,
        // rounded to 2, which gives 0.5. A step of 0 is left out because it would divide by zero,
        // and whole-number sliders because their Step is 1 already.
        float Snap(float value) => data is { UseWholeNumbers: false, SliderSnapValue: > 0 and var snap } ? MathF.Round(value / snap) * snap : value;

        void Show(float value) => CurrentValueText.Value = $"Current value = {Snap(value).ToString(format)}";
    }
}
