using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.Camera;
using Fennow.Game.Presentation.FloatingTexts;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>Says over a unit or a tile why a tap there did nothing, or not yet.</summary>
internal static class UnitAlert
{
    public const string NoUnit = "Screens/HudScreen/txtUnitAlert_NoUnit";
    public const string OutOfRange = "Screens/HudScreen/txtUnitAlert_OutOfRange";
    public const string OutOfSight = "Screens/HudScreen/txtUnitAlert_OutOfSight";
    public const string Guarded = "Screens/HudScreen/txtUnitAlert_Guarded";
    public const string NoTarget = "Screens/HudScreen/txtUnitAlert_NoTarget";

    /// <summary>What a spell would not do, and why.</summary>
    public static string TermOf(EShortfall shortfall) => $"Screens/HudScreen/txtUnitAlert_{shortfall}";

    public static void ShowNoAction(UnitOrders unit) => ShowUnable(unit, unit.MoveHeldBy ?? unit.AttackHeldBy, "Screens/HudScreen/txtUnitAlert_NoAction");

    public static void ShowNoMove(UnitOrders unit) => ShowUnable(unit, unit.MoveHeldBy, "Screens/HudScreen/txtUnitAlert_NoMove");

    public static void ShowNoAttack(UnitOrders unit) => ShowUnable(unit, unit.AttackHeldBy, "Screens/HudScreen/txtUnitAlert_NoAttack");

    public static void Show(EntityId unit, string term) => Say(unit, GameEngine.Platform.Texts[term]);

    public static void Show(int tile, string term)
    {
        if (tile == Grid.OffBoard)
        {
            return;
        }

        var place = GamePlayEngine.Module<ICameraModule>().WorldToViewportPoint(GamePlayEngine.Module<IGridModule>().IndexToWorld(tile));
        GamePlayEngine.Module<IFloatingTextModule>().AddFloatingText(place, GameEngine.Platform.Texts[term], FloatingTextType.Info);
        PlaySound();
    }

    /// <summary>Names the status that holds the unit, if one does.</summary>
    private static void ShowUnable(UnitOrders unit, CompositeStatus? holder, string term)
    {
        var texts = GameEngine.Platform.Texts;
        Say(unit.Unit.Id, holder is { } status ? texts.Get(term + "Held", ("status", texts[status.Data.Title])) : texts[term]);
    }

    private static void Say(EntityId unit, string text)
    {
        GamePlayEngine.Module<IFloatingTextModule>().AddFloatingText(unit, text, FloatingTextType.Info);
        PlaySound();
    }

    private static void PlaySound() => GameEngine.Module<ISoundModule>().PlaySound("tile_invalid");
}
