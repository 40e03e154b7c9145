using Fennow.Game.Presentation.Board;

namespace Fennow.Game.Match.Spells.Targeting.Modes;

/// <summary>Aims at one tile: by one tap, or by a first that shows the area and a second that confirms. A tap elsewhere cancels.</summary>
public abstract class DefaultTargeting(Aim aim) : BaseTargetingMode(aim)
{
    private int? selectedTile;

    public override void OnTileClicked(int tile)
    {
        if (!AcceptsTile(tile))
        {
            Aim.OnSpellCanceled();
        }
        else if (tile == selectedTile || IsOneClickInput)
        {
            Aim.OnTargetSelected([tile]);
        }
        else
        {
            selectedTile = tile;
            DisplayAttackArea(tile);
        }
    }

    public override void OnTilePointed(int tile)
    {
        if (selectedTile is null)
        {
            DisplayAttackArea(tile);
        }
    }

    /// <summary>What the spell covers when it is aimed at the tile.</summary>
    protected abstract int[] AreaOf(int tile);

    private void DisplayAttackArea(int tile)
    {
        ChoiceMarks.Clear();
        if (AcceptsTile(tile))
        {
            var area = AreaOf(tile);
            ChoiceMarks.ShowZone(area, HitsEnemy(tile, area) ? EGridHighlightType.AttackZone : EGridHighlightType.PowerHit);
            ChoiceMarks.ShowMarker(Marker, tile);
            ShowOutcome(tile);
        }
    }

    private bool HitsEnemy(int tile, int[] area) => EnemiesHitFrom([tile]).Any(enemy => area.Contains(GridModule.GetEntityTile(enemy)));
}
