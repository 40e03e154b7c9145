using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.Diagnostics.Cheats;

/// <summary>A row of the cheat panel: the cheat's name, and the control of its kind.</summary>
public abstract class CheatItemBase : Component
{
    private Color normalColor;
    private Color selectedColor;

    public required Text TitleTxt { get; set; }

    public required Image BackgroundImage { get; set; }

    public void Setup(CheatData cheatData, Color normal, Color selected)
    {
        (normalColor, selectedColor) = (normal, selected);
        TitleTxt.Value = cheatData.Name;
        UnselectCheat();
        Init(cheatData);
    }

    public void SelectCheat() => BackgroundImage.Color = selectedColor;

    public void UnselectCheat() => BackgroundImage.Color = normalColor;

    /// <summary>Shows the cheat's present value without running it, and joins the control to its action.</summary>
    protected abstract void Init(CheatData cheatData);
}
