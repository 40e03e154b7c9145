/*
 * Plays one seeded match between two games and records how it went. Judge creates the match and
 * the referee for the chosen way, and Play starts the match, listens to both games through Watch
 * and then loops: run a frame, check that turns go on, compare the boards when both games come to
 * rest, and call the Step of the subclass. Subclasses drive the match in Begin and Step, and
 * loosen the checks through AllowsErrors, MustAgree and OnResynced. A failed check ends in Fail,
 * which keeps the first failure and so stops the loop.
 */
using Fennow.Engine;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Tests.Match.Agreement;

/// <summary>How one scripted match went.</summary>
/// <param name="Corrections">The facts that resynchronisations after the first have changed, in both games.</param>
/// <param name="Rests">The moments in which both games were compared.</param>
/// <param name="Used">The cards that were played, the hirelings summoned, and the abilities used or, if passive, brought along.</param>
/// <param name="Failure">The first one, which ends the match.</param>
internal sealed record Verdict(int Turns, int Actions, int Corrections, int Rests, IReadOnlySet<string> Used, string? Failure);

/// <summary>Has a scripted match played in one way, and watches that the games agree as far as that way allows.</summary>
internal abstract class Referee(ScriptedMatch match)
{
    /// <summary>Longer than a turn and a lost connection together.</summary>
    private const double LongestTurnSeconds = 120;

    /// <summary>
    /// Names in the form that CardsAndAbilities lists, so that the two can be set against each
    /// other.
    /// </summary>
    private readonly HashSet<string> used = [];
    /// <summary>
    /// The last command completed in either game, pings aside. It only serves the message of a
    /// failure.
    /// </summary>
    private string lastCommand = "none";
    private Action<string>? trace;
    private string? failure;
    /// <summary>
    /// The turn that both games have reached, counted from zero; the verdict adds one.
    /// </summary>
    private int turn;
    private int actions;
    private int corrections;
    private int rests;

    /// <summary>
    /// Holds factories, because a referee needs its match when it is created. The order in which
    /// the ways are listed is kept.
    /// </summary>
    public static IReadOnlyDictionary<string, Func<ScriptedMatch, Referee>> Ways { get; } = new OrderedDictionary<string, Func<ScriptedMatch, Referee>>
    {
        ["calm"] = static match => new CalmReferee(match),
        ["slow"] = static match => new SlowReferee(match),
        ["late"] = static match => new LateReferee(match),
        ["cut"] = static match => new CutReferee(match),
        ["snap"] = static match => new SnapReferee(match),
    };

    protected ScriptedMatch Match => match;

    /// <summary>
    /// Unless this is true, an error in the log of either game fails the match.
    /// </summary>
    protected virtual bool AllowsErrors => false;

    /// <summary>Whether the games have to agree at a moment in which both rest.</summary>
    protected virtual bool MustAgree => true;

    /// <param name="way">One of <see cref="Ways"/>.</param>
    /// <param name="trace">Is told every command and correction, to find the cause of a failure.</param>
    public static Verdict Judge(string way, int seed, Action<string>? trace = null)
    {
        // Created outside the using, so that a match which cannot even start still gives a
        // verdict, with all counts at zero.
        ScriptedMatch match;
        try
        {
            match = new ScriptedMatch(seed);
        }
        catch (Exception error)
        {
            return new Verdict(0, 0, 0, 0, new HashSet<string>(), $"not begun: {error}");
        }

        using (match)
        {
            // A way that is not in the table throws to the caller, unlike errors during play,
            // which become the failure of the verdict.
            var referee = Ways[way](match);
            referee.trace = trace;
            try
            {
                referee.Play();
            }
            catch (Exception error)
            {
                referee.Fail(error.ToString());
            }

            return new Verdict(referee.turn + 1, referee.actions, referee.corrections, referee.rests, referee.used, referee.failure);
        }
    }

    /// <summary>All that there are, by the names of <see cref="Verdict.Used"/>.</summary>
    public static List<string> CardsAndAbilities()
    {
        // The services run only to read their catalogue. The list is complete before they are
        // disposed of.
        using var services = new RunningServices();
        var content = services.Host.Services.Realtime.Context.Rules.Catalogue.Content;
        return
        [
            .. content.cards.Select(static card => NameOfCard(IdMapping.GetSpellId(card.id, level: 1))),
            .. content.abilities.Select(static ability => NameOfAbility(IdMapping.EnityDefinitionIdByHeroId(ability.heroId), ability.order)),
        ];
    }

    /// <summary>Called when the first turn has begun.</summary>
    protected virtual void Begin()
    {
    }

    /// <summary>Called after each frame.</summary>
    protected abstract void Step();

    /// <summary>Called from inside that game. Unless its line was cut, there is nothing to correct.</summary>
    protected virtual void OnResynced(MatchDriver side, Snapshot before, Snapshot after) =>
        ExpectNo(before.Differences(after), $"game {side.Id.Id} before against after its resynchronisation");

    protected void ExpectNo(List<string> differences, string between)
    {
        if (differences.Count > 0)
        {
            Fail($"{between}: {string.Join("; ", differences)}");
        }
    }

    /// <returns>A random moment not further away than that.</returns>
    protected double Within(double seconds) => Match.Now + (seconds * Match.Random.NextDouble());

    /// <summary>
    /// The time of the match leads the line, so a trace repeats only if its events fall on the same
    /// moments.
    /// </summary>
    protected void Note(string news) => trace?.Invoke($"{Match.Now,7:0.00} {news}");

    /// <summary>
    /// Goes by the group of the spell: CardsAndAbilities asks with level 1 and Count with the spell
    /// played, and both need the same name for one card.
    /// </summary>
    private static string NameOfCard(SpellId card) => IdMapping.GetSpellGroupIdName(IdMapping.GetSpellGroupIdFromSpellId(card));

    private static string NameOfAbility(EntityDefinitionId hero, int number) => IdMapping.GetHeroAbility(hero, number).Name;

    /// <summary>
    /// Later failures are often results of the first, so only that one is kept. It reads like "turn
    /// 3, after the end of turn 2: the match does not go on".
    /// </summary>
    private void Fail(string what) => failure ??= $"turn {turn}, after {lastCommand}: {what}";

    private void Play()
    {
        Match.Begin();
        // Taken while the match runs, for the comparison of winners after its end.
        var ids = Array.ConvertAll(Match.Sides, static side => side.Id);
        // The listeners are added after the match has begun, so the resynchronisation of its
        // beginning is not counted, but before the first frame of the loop.
        Array.ForEach(Match.Sides, Watch);
        Begin();

        var turnBegan = Match.Now;
        while (failure is null && !Match.IsOver)
        {
            Match.RunFrame();
            // The slower game decides: with the games in turns 4 and 3, turn 3 has begun. Only a
            // new common turn restarts the time limit, so one game that hangs is found out even if
            // the other goes on.
            if (Math.Min(Match.Sides[0].Turn, Match.Sides[1].Turn) is var begun && begun > turn)
            {
                (turn, turnBegan) = (begun, Match.Now);
            }
            else if (Match.Now > turnBegan + LongestTurnSeconds)
            {
                Fail("the match does not go on");
            }

            // Compares once when a rest begins, not in each frame of it, so the count is one of
            // rests.
            if (Match.HasJustComeToRest && MustAgree)
            {
                rests++;
                // Snapshot.OfGame takes no game as an argument, so it is run through Read of each
                // side in turn.
                ExpectNo(Match.Sides[0].Game.Read(Snapshot.OfGame).Differences(Match.Sides[1].Game.Read(Snapshot.OfGame)), "one game against the other");
            }

            Step();
        }

        // Sets the winner that each game names against the player whom the services credit with a
        // win. If nobody is credited, DefaultIfEmpty adds a null: winners 1 and 1 with credit for
        // 1 agree, but without credit there are two different values and the match fails. With no
        // winner anywhere, all are null and agree.
        var credited = Match.Sides.Zip(ids).Where(static side => side.First.Game.Stored.Matches.Wins > 0).Select(static side => (PlayerId?)side.Second);
        if (Match.Winners.Concat(credited.DefaultIfEmpty()).ToList() is var winners && winners.Distinct().Count() > 1)
        {
            Fail($"the winners in the two games and at the services are {string.Join(", ", winners)}");
        }
    }

    private void Watch(MatchDriver side)
    {
        var (player, id) = (side.Module<IPlayerModule>().GetLocalPlayerInfo(), side.Id);
        // A passive ability is never cast, so it is counted here, while Count waits for the first
        // one to be used.
        used.Add(NameOfAbility(player.HeroDefinitionId, player.Abilities[1]));
        Note($"player {id.Id}: {string.Join(", ", player.Abilities.Select(ability => NameOfAbility(player.HeroDefinitionId, ability)))}");

        side.Game.ExpectsErrors = true;
        side.Game.Platform.Log.Written += entry =>
        {
            // AgreementTests leaves out lines with the word "logs" between spaces when it compares
            // traces, so the wording matters here. Errors that are allowed still reach the trace.
            Note($"game {id.Id} logs {entry.Message}");
            if (entry.Level >= LogLevel.Error && !AllowsErrors)
            {
                Fail($"game {id.Id} logs {entry.Message} {entry.Error}");
            }
        };

        side.Module<ICommandModule>().CommandComplete += entry =>
        {
            if (entry.Dto is not PingCommandDto)
            {
                lastCommand = Describe(entry.Dto);
                Note($"game {id.Id} has run {lastCommand}");
            }

            // Both games run the commands of both players. Counting only those of the game's own
            // player keeps an action from counting twice.
            if (entry.Dto.args?.owner == id)
            {
                Count(entry.Dto, player);
            }
        };

        Snapshot? before = null;
        // The board has to be read before the resynchronisation changes it; afterwards there is
        // nothing left to compare with.
        GamePlayEngine.Resyncing.AddListener(() => before = Snapshot.OfGame());
        GamePlayEngine.Resynced.AddListener(() =>
        {
            var after = Snapshot.OfGame();
            var changes = before!.Differences(after);
            corrections += changes.Count;
            Note($"game {id.Id} has resynchronised. {string.Join("; ", changes)}");
            // Comes after the note, so that the trace shows the changes even if the subclass then
            // fails the match.
            OnResynced(side, before, after);
        });
    }

    private void Count(BaseCommandDto command, IPlayerInfo player)
    {
        // A move with a cast is one action. Turn changes and the creation or destruction of
        // entities are not actions.
        actions += command is MoveCommandDto or MoveAndCastCommandDto or CastSpellCommandDto ? 1 : 0;
        if (command is CastSpellCommandDto { type: ESpellType.Card or ESpellType.Minion } card)
        {
            used.Add(NameOfCard(card.spellId));
        }
        else if (command is CastSpellCommandDto { type: ESpellType.Ability })
        {
            // An ability is named after the first one of the player's hero, not after the spell in
            // the command.
            used.Add(NameOfAbility(player.HeroDefinitionId, player.Abilities[0]));
        }
    }

    private static string Describe(BaseCommandDto command)
    {
        return command switch
        {
            MoveCommandDto move => $"the move of {move.entityId.Id} over {Tiles(move.path?.Tiles)}",
            MoveAndCastCommandDto both => $"the move of {both.caster.Id} over {Tiles(both.path?.Tiles)} and {Name(both.spellId)} on {Tiles(both.targets)}",
            CastSpellCommandDto cast => $"{Name(cast.spellId)} of {cast.caster.Id} on {Tiles(cast.targets)}",
            CreateEntityCommandDto created => $"the creation of {string.Join(' ', created.entities!.Select(static piece => $"{piece.id.Id} on {piece.tile}"))}",
            DestroyEntityCommandDto destroyed => $"the destruction of {string.Join(' ', destroyed.ids!.Select(static id => id.Id))}",
            StartTurnCommandDto start => $"the start of turn {start.turnNumber}",
            EndTurnCommandDto end => $"the end of turn {end.turnNumber}",
            _ => command.GetType().Name,
        };

        static string Tiles(int[]? tiles) => string.Join(' ', tiles ?? []);

        // Takes the name from the equal key among the game's own spells rather than from the id in
        // the command. An unknown spell makes First throw.
        static string Name(SpellId spell) => GameEngine.Module<IDatabasesModule>().Spells.Keys.First(known => known == spell).Name;
    }
}
