using Fennow.Game.Match;
using Fennow.Game.Match.Ai;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Spells;
using Fennow.Protocol.Identifiers;

namespace Fennow.Toolkit.Match;

/// <summary>What further behaviours of the bot might ask.</summary>
public static class AiUnitExtension
{
    /// <summary>Whether nothing stands on the tile that keeps a unit off it.</summary>
    public static bool CanMoveOnTile(int tile) => !GamePlayEngine.Module<IGridModule>().TileHasFlag(tile, Grid.Blocking);

    /// <summary>Whether it has a trap card that it can lay now.</summary>
    public static bool CanCastTrap(this AiUnit unit) => unit.CastableSpells.Any(AiUnit.IsTrap);

    /// <summary>Where it could aim a spell if it stood on another tile: each tile once for every piece that would be hit.</summary>
    public static IReadOnlyList<int> GetPossibleTileFromTile(this AiUnit unit, SpellId spell, int origin) =>
        [.. GamePlayEngine.Module<ISpellModule>().GetAvailableTargetsFromTile(spell, origin, unit.Id, static _ => true).Select(static target => target.TargetedTile)];
}
