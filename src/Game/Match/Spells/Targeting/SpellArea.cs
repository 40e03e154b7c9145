using Fennow.Game.Match.Board;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Targeting;

/// <summary>
/// What an aimed spell covers: the same tiles to show it and to find whom it hits. Also what lies behind an obstacle, since
/// sight limits where a spell is aimed, never whom it hits.
/// </summary>
internal static class SpellArea
{
    private static IGridModule Grid => GamePlayEngine.Module<IGridModule>();

    /// <summary>The area around the aimed tile.</summary>
    public static int[] Around(SpellDefinition spell, int aimedTile, EntityId casterId) => Cover(spell, aimedTile, casterId, EBoardOrientation.UP);

    /// <summary>The area around the aimed tile, turned away from the caster.</summary>
    public static int[] AwayFromCaster(SpellDefinition spell, int aimedTile, EntityId casterId) =>
        Cover(spell, aimedTile, casterId, DirectionTo(aimedTile, casterId));

    /// <summary>A beam or a cone: the area starts at the caster and points to the aimed tile.</summary>
    public static int[] AheadOfCaster(SpellDefinition spell, int aimedTile, EntityId casterId) =>
        !spell.AoePattern.IsValid ? [aimedTile]
        : !Grid.IsOnBoard(casterId) ? []
        : Cover(spell, Grid.GetEntityTile(casterId), casterId, DirectionTo(aimedTile, casterId));

    private static int[] Cover(SpellDefinition spell, int origin, EntityId casterId, EBoardOrientation orientation) =>
        GamePlayEngine.Module<ISpellModule>().GetSpellArea(spell.AoePattern, needLineOfSight: false, origin, casterId, orientation);

    /// <summary>Up for a caster that has left the board.</summary>
    private static EBoardOrientation DirectionTo(int tile, EntityId casterId) => Grid.IsOnBoard(casterId)
        ? GridPattern.GetOrientationFromRef(Grid.IndexToGrid(Grid.GetEntityTile(casterId)), Grid.IndexToGrid(tile))
        : EBoardOrientation.UP;
}
