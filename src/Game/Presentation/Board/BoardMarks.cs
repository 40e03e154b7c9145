using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.LifeBars;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Presentation.Board;

/// <summary>Draws zones, markers and the arrow on the board, and losses on life bars, and remembers them so that they go together.</summary>
public sealed class BoardMarks(IGridModule gridModule)
{
    private static readonly VfxId target = new("FX_Target");
    private static readonly VfxId killMarker = new("FX_AttackKillSelectedTile");

    private readonly List<GridZoneHighlight> zones = [];
    private readonly List<VfxObject> markers = [];
    private readonly List<EntityId> threatened = [];
    private readonly List<EntityId> annotated = [];
    private bool showsPath;
    private bool showsGuardStoppers;

    private static ILifeBarModule LifeBars => GamePlayEngine.Module<ILifeBarModule>();

    public void ShowZone(IReadOnlyCollection<int> tiles, EGridHighlightType type)
    {
        if (tiles.Count > 0 && gridModule.GridHighlight is { } highlight)
        {
            zones.Add(highlight.HighlightZone(tiles, type));
        }
    }

    public void ShowGuardStoppers(IEnumerable<int> tiles)
    {
        showsGuardStoppers = true;
        gridModule.GridHighlight?.DisplayGuardStoppers(tiles);
    }

    public void ShowPath(TilePath path)
    {
        showsPath = true;
        gridModule.GridPathHighlight?.ShowPath(path);
    }

    public void ShowMarker(VfxId marker, int tile) => markers.Add(GameEngine.Module<IVfxModule>().SpawnVfx(gridModule.IndexToWorld(tile), marker));

    /// <summary>Frames who stands there: a figure hides the mark of its tile.</summary>
    public void ShowTarget(int tile) => ShowMarker(target, tile);

    public void ShowTargets(IEnumerable<EntityId> units)
    {
        foreach (var unit in units)
        {
            ShowTarget(gridModule.GetEntityTile(unit));
        }
    }

    /// <summary>Shows on the units' life bars what they would lose, and a skull over those who would fall.</summary>
    /// <returns>The tiles of those who would fall.</returns>
    public List<int> ShowDamage(IReadOnlyDictionary<EntityId, int> damage)
    {
        List<int> deadly = [];
        foreach (var (unit, loss) in damage)
        {
            threatened.Add(unit);
            LifeBars.EnableDamagePrevision(unit, isEnable: true, loss);
            var stats = GamePlayEngine.Module<IEntityModule>().GetEntity(unit).StatsPackId;
            if (loss >= GamePlayEngine.Module<IStatsModule>().GetStatValue(stats, EStat.HitPoints))
            {
                deadly.Add(gridModule.GetEntityTile(unit));
                ShowMarker(killMarker, deadly[^1]);
            }
        }

        return deadly;
    }

    /// <summary>Says on the units' life bars what a spell would not do to them.</summary>
    public void ShowShortfalls(IEnumerable<KeyValuePair<EntityId, EShortfall>> shortfalls)
    {
        foreach (var (unit, shortfall) in shortfalls)
        {
            annotated.Add(unit);
            LifeBars.ShowNote(unit, GameEngine.Platform.Texts[UnitAlert.TermOf(shortfall)]);
        }
    }

    /// <summary>What others have drawn stays.</summary>
    public void Clear()
    {
        foreach (var zone in zones)
        {
            gridModule.GridHighlight?.RemoveHighlightedZone(zone);
        }

        markers.ForEach(static marker => marker.Dispose(isInstant: true));
        threatened.ForEach(static unit => LifeBars.EnableDamagePrevision(unit, isEnable: false));
        annotated.ForEach(static unit => LifeBars.ShowNote(unit, ""));
        if (showsPath)
        {
            gridModule.GridPathHighlight?.HidePath();
        }

        if (showsGuardStoppers)
        {
            gridModule.GridHighlight?.RemoveGuardStoppers();
        }

        zones.Clear();
        markers.Clear();
        threatened.Clear();
        annotated.Clear();
        showsPath = showsGuardStoppers = false;
    }
}
