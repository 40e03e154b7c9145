using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Spells;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Texts;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match.Hud.Tooltips;

/// <summary>What all tooltips of the HUD have: a heading, a description, and an arrow to their button. They take no pointer.</summary>
public abstract class HudTooltip : InterfaceComponent, ILateUpdated
{
    private Func<Vector2>? placeToTellOf;

    public required Text TitleTxt { get; set; }

    /// <summary>Beside the title: what kind of thing it is.</summary>
    public required Text TypeTxt { get; set; }

    public required Text DescriptionTxt { get; set; }

    /// <summary>What it would not do now.</summary>
    public required Text NoteTxt { get; set; }

    public required TextureItem ClockCycleIcon { get; set; }

    public required RectTransform Arrow { get; set; }

    /// <param name="place">On the screen, of what it tells about.</param>
    public void ShowAt(Func<Vector2> place)
    {
        placeToTellOf = place;
        Object.SetActive(true);
    }

    /// <summary>The window may change its shape, and the board may scroll.</summary>
    public void LateUpdate()
    {
        if (placeToTellOf is not null)
        {
            Arrow.AnchoredPosition = Arrow.AnchoredPosition with { X = Area.Parent!.ToLocal(new Vector3(placeToTellOf(), 0)).X };
        }
    }

    public void Hide() => Object.SetActive(false);

    /// <summary>Tells why a card or the ability would not do what it is for, if so.</summary>
    public void ShowWaste(EShortfall waste) => NoteTxt.ShowUnlessEmpty(texts => waste == EShortfall.None ? "" : texts[UnitAlert.TermOf(waste)]);

    /// <param name="type">A term, or empty.</param>
    /// <param name="level">Of a unit, behind its type.</param>
    protected void ShowHeading(string title, string type, EClockCycle cycle = EClockCycle.None, int? level = null)
    {
        TitleTxt.Term = title;
        TypeTxt.Compose(texts =>
            type.Length == 0 ? "" : texts[type] + (level is null ? "" : $" · {texts.Get("Screens/Generic/txtLevel", ("number", level))}"));
        ClockCycleIcon.Object.SetActive(cycle != EClockCycle.None);
        ClockCycleIcon.UpdateTexture(GameEngine.Module<IUIModule>().VisualConfig.GetClockCycleEntry(cycle)?.IconTextureId ?? TextureId.Invalid);
    }
}
