using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.FloatingTexts;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>Says over a unit why a tap on it did nothing.</summary>
internal static class UnitAlert
{
    public const string NoAction = "Screens/HudScreen/txtUnitAlert_NoAction";
    public const string OutOfRange = "Screens/HudScreen/txtUnitAlert_OutOfRange";
    public const string OutOfSight = "Screens/HudScreen/txtUnitAlert_OutOfSight";
    public const string Guarded = "Screens/HudScreen/txtUnitAlert_Guarded";
    public const string NoTarget = "Screens/HudScreen/txtUnitAlert_NoTarget";

    public static void Show(EntityId unit, string term)
    {
        GamePlayEngine.Module<IFloatingTextModule>().AddFloatingText(unit, GameEngine.Platform.Texts[term], FloatingTextType.Info);
        GameEngine.Module<ISoundModule>().PlaySound("tile_invalid");
    }
}
