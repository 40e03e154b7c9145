using System.Collections;
using Fennow.Engine;
using Fennow.Engine.World;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Samples.Matches;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Samples.Spells;

/// <summary>
/// Plays one act after the other under the real rules, each on a board that is set up afresh. No turn begins, so this
/// game speaks for both sides and nobody's controller listens.
/// <code>
/// . . . . . e . . .      C the caster, f its friend, h its hero where a hireling casts
/// h C . . V . . . .      V the victim, nearer where the spell does not reach so far
/// . . f . . e . . .      e the victim's company
/// </code>
/// </summary>
/// <param name="match">With the first player as the local one.</param>
internal sealed class SpellStage(Platform platform, LocalMatch match)
{
    private const int Row = 2, CasterColumn = 1, LongestReach = 3;

    /// <summary>So high that nobody falls.</summary>
    private const int Level = 15;

    private const int Noon = 0, Midnight = LocalRoom.DayLength / 2;

    private (EntityDefinitionId Hero, PlayerId Side)? begun;
    private PlayerId side;
    private EntityId caster;
    private EntityId victim;

    public IReadOnlyList<Act> Acts { get; private set; } = [];

    public bool IsNight { get; set; }

    /// <summary>The opponent casts, and only what a player sees of that is shown.</summary>
    public bool IsOpponents { get; set; }

    /// <summary>The tile around which the acts play.</summary>
    public int Middle => Tile(CasterColumn + 2, Row);

    private SpellSampleSetup Setup => field ??= platform.Assets.Get<SpellSampleSetup>("board/sample/SpellSetup");

    private PlayerId OtherSide => side == LocalMatch.First ? LocalMatch.Second : LocalMatch.First;

    private static IDatabasesModule Databases => GameEngine.Module<IDatabasesModule>();

    private static IGridModule Grid => GamePlayEngine.Module<IGridModule>();

    private static ISpellModule Spells => GamePlayEngine.Module<ISpellModule>();

    private static ICommandModule Commands => GamePlayEngine.Module<ICommandModule>();

    public static SpellDefinition? SpellOf(Act act) =>
        act.Kind is EActKind.Card or EActKind.Ability or EActKind.Attack ? Databases.Spells[new SpellId(act.Id)] : null;

    public IEnumerator Initialize()
    {
        yield return match.Initialize();
        Acts = Act.AllOf(Databases, Setup);
    }

    public IEnumerator Prepare(Act act)
    {
        side = IsOpponents ? LocalMatch.Second : LocalMatch.First;
        var hero = Databases.Entities[act.Caster].Type == EEntityType.Hero ? act.Caster : Setup.Hero;
        var dayStep = act.Id switch { Act.Nightfall => Noon, Act.Daybreak => Midnight, _ => IsNight ? Midnight : Noon };
        if (begun != (hero, side))
        {
            begun = (hero, side);
            PlayerStaticInfo[] players = [LocalMatch.Player(side, hero, Level), LocalMatch.Player(OtherSide, Setup.Victim, Level)];
            yield return match.Begin(Setup.Map, players, dayStep, heroTile: static _ => null);
        }

        var used = GamePlayEngine.Module<IEntityModule>().GetEntityIds(static piece => piece.Type is not (EEntityType.Portal or EEntityType.Blocker));
        match.Room.Book(new DestroyEntityCommandDto { ids = [.. used] });
        match.Room.SetDayStep(dayStep);
        yield return match.Resync();
        yield return UntilAtRest();
        GameEngine.Module<IVfxModule>().Clear();
        PlacePieces(act, hero);
        yield return match.Resync();
        yield return UntilAtRest();
    }

    /// <summary>Lasts from the command until the board is at rest.</summary>
    public IEnumerator Play(Act act)
    {
        var target = Grid.GetEntityTile(victim);
        if (SpellOf(act) is { } spell)
        {
            Commands.GetCommand<CastSpellEvent>().SendEvent(side, spell.SpellType, caster, Aim(new SpellId(act.Id), spell), new SpellId(act.Id));
        }
        else if (act.Kind == EActKind.Status)
        {
            GamePlayEngine.Module<IStatusModule>().AddStatus(new StatusInfoToAdd(caster, victim, new StatusDataId(act.Id)));
        }
        else if (act.Kind == EActKind.Trap)
        {
            Commands.GetCommand<MoveEvent>().SendEvent(OtherSide, victim, new TilePath([target, Middle], 1));
        }
        else if (act.Id is Act.Nightfall or Act.Daybreak)
        {
            yield return TurnTheDay(act.Id == Act.Nightfall ? Midnight : Noon);
        }
        else
        {
            GameEngine.Module<IVfxModule>().SpawnVfx(Grid.IndexToWorld(target), new VfxId(act.Id), new VfxArguments { Duration = 1.6f });
        }

        yield return UntilAtRest();
    }

    /// <summary>Lasts until the new light is everywhere. That comes with a turn, after which the stage begins a new match.</summary>
    private IEnumerator TurnTheDay(int dayStep)
    {
        begun = null;
        match.Room.SetDayStep(dayStep);
        match.BeginTurn();
        var (scenery, clock) = (platform.Scenes.FindAll<Scenery>().Single(), GamePlayEngine.Module<IClockModule>());
        do
        {
            yield return null;
        }
        while (clock.EffectiveState.IsDay != dayStep < Midnight || scenery.IsLightChanging);
    }

    private void PlacePieces(Act act, EntityDefinitionId hero)
    {
        caster = match.Place(act.Caster, side, Tile(CasterColumn, Row), hero == act.Caster ? Level : 1);
        if (hero != act.Caster)
        {
            match.Place(hero, side, Tile(CasterColumn - 1, Row), Level);
        }

        var column = CasterColumn + Reach(SpellOf(act));
        victim = match.Place(Setup.Victim, OtherSide, Tile(column, Row), Level);
        match.Place(Setup.Hireling, side, Tile(CasterColumn + 1, Row - 1), Level);
        match.Place(Setup.Hireling, OtherSide, Tile(column + 1, Row + 1), Level);
        match.Place(Setup.Hireling, OtherSide, Tile(column + 1, Row - 1), Level);
        if (SpellOf(act)?.TargetComputation == ESpellTargetComputation.AllValidTargetsOnBoard)
        {
            match.Place(Setup.SecondFriend, side, Tile(CasterColumn + 2, Row + 1));
        }

        if (act.Kind == EActKind.Trap)
        {
            match.Place(new EntityDefinitionId(act.Id), side, Middle);
        }
    }

    /// <summary>How far away the victim stands.</summary>
    private static int Reach(SpellDefinition? spell) => spell switch
    {
        { TargetComputation: ESpellTargetComputation.ValidTiles or ESpellTargetComputation.AllValidTargetsOnBoard } => LongestReach,
        { AutoCastOnSelf: true, AoePattern.IsValid: true } => Math.Clamp(Databases.GridPaterns[spell.AoePattern].RangeInfo, 1, LongestReach),
        { TargetingMethod: ETargetingMode.OrientedAoeFromOrigin } => 2,
        { AutoCastOnSelf: false } => Math.Clamp(Databases.GridPaterns[spell.CastPattern].RangeInfo, 1, LongestReach),
        _ => LongestReach,
    };

    /// <summary>The first that the spell can do something with: the victim, the tile ahead, the friend, the caster.</summary>
    private int[] Aim(SpellId id, SpellDefinition spell)
    {
        var (from, target) = (Grid.GetEntityTile(caster), Grid.GetEntityTile(victim));
        if (spell.TargetingMethod == ETargetingMode.Shove)
        {
            return [target, Tile(CasterColumn + Reach(spell) + 2, Row)];
        }

        var range = Spells.GetSpellArea(spell.CastPattern, needLineOfSight: false, from, caster);
        int[] choices = spell.TargetComputation == ESpellTargetComputation.ValidTiles
            ? [spell.SpellType == ESpellType.Minion ? Tile(CasterColumn + 1, Row + 1) : Middle]
            : [target, Tile(CasterColumn + 1, Row), Tile(CasterColumn + 1, Row - 1)];
        return [choices.FirstOrDefault(tile => range.Contains(tile) && Spells.GetSpellTargets(id, [tile], caster).Count > 0, from)];
    }

    /// <summary>As the caster's player counts columns and rows, for whom the board is turned round.</summary>
    private int Tile(int column, int row)
    {
        var map = GamePlayEngine.Module<IMapModule>().MapLayout;
        return Grid.GridToIndex(side == LocalMatch.First ? new Point(column, row) : new Point(map.Width - 1 - column, map.Height - 1 - row));
    }

    private IEnumerator UntilAtRest()
    {
        do
        {
            yield return null;
        }
        while (!match.IsAtRest);
    }
}
