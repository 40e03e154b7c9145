using Fennow.Game.Match.Board;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Targeting.Modes;

/// <summary>Aims an area at a tile, but only where it would hit something.</summary>
public class AoeFromTileTargeting(Aim aim) : DefaultTargeting(aim)
{
    protected override int[] FindCastingArea(int[] inReach) => Array.FindAll(
        inReach, tile => Spell.TileValidation.IsValid(tile, Aim.CasterId) && SpellModule.GetSpellTargets(Aim.SpellId, [tile], Aim.CasterId).Count > 0);

    protected override int[] AreaOf(int tile) => AreaAround(tile, EBoardOrientation.UP);

    /// <summary>Also what lies behind an obstacle: sight limits where a spell is aimed, never whom it hits.</summary>
    protected int[] AreaAround(int origin, EBoardOrientation orientation) =>
        SpellModule.GetSpellArea(Spell.AoePattern, needLineOfSight: false, origin, Aim.CasterId, orientation);

    /// <summary>As seen from the caster.</summary>
    protected EBoardOrientation DirectionOf(int tile) =>
        GridPattern.GetOrientationFromRef(GridModule.IndexToGrid(CasterTile), GridModule.IndexToGrid(tile));
}
