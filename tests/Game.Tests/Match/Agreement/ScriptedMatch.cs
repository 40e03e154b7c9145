using Fennow.Game.Match;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Match.Agreement;

/// <summary>A ranked match of two whole games with scripted players, and the room in memory. All in it follows from its seed.</summary>
internal sealed class ScriptedMatch : IDisposable
{
    /// <summary>A game may need one to begin what it has just read.</summary>
    private const int FramesUntilRest = 3;

    private readonly RunningServices services;
    private readonly ScriptedPlayer[] players;
    private readonly PlayerId?[] winners = new PlayerId?[2];
    private int quietFrames;
    private double quietSince;

    /// <summary>Stands in the hubs, before the search.</summary>
    public ScriptedMatch(int seed)
    {
        var random = new Random(seed);
        services = new RunningServices(roomsInMemory: true, seed: seed);
        var (one, other) = MatchDriver.Pair(services);
        Sides = [one, other];

        var rooms = services.Host.Services.Realtime.Context;
        var map = random.Pick(rooms.Rules.Catalogue.Content.tiers).map;
        rooms.Arrange = plan => plan with { Map = map };
        foreach (var (index, side) in Sides.Index())
        {
            side.Game.Give(player => RandomLoadout.Equip(player, rooms.Rules, random));
            GameOverEvent.Receive.AddListener((winner, _) => winners[index] ??= winner);
        }

        players = Array.ConvertAll(Sides, side => new ScriptedPlayer(side, new Random(random.Next())));
        Random = new Random(random.Next());
    }

    public MatchDriver[] Sides { get; }

    /// <summary>For what happens to the players, apart from what they choose.</summary>
    public Random Random { get; }

    /// <summary>The seconds on the clock of games and services.</summary>
    public double Now => services.Clock.RealTime;

    /// <summary>As each game has been told.</summary>
    public IReadOnlyList<PlayerId?> Winners => winners;

    public bool IsOver => winners is [not null, not null];

    /// <summary>Whether nothing plays out in either game, and no message is on its way.</summary>
    public bool IsAtRest => quietFrames >= FramesUntilRest;

    public bool HasJustComeToRest => quietFrames == FramesUntilRest && Sides.All(static side => side.Game.HasJustRun);

    /// <summary>For how long nothing has played out in either game.</summary>
    public double SecondsOfQuiet => Now - quietSince;

    /// <summary>Up to the first turn.</summary>
    public void Begin() => MatchDriver.Begin(Sides[0], Sides[1]);

    public void RunFrame()
    {
        Sides[0].Game.Run();
        if (!Array.TrueForAll(Sides, IsQuiet))
        {
            (quietFrames, quietSince) = (0, Now);
        }
        else if (!Array.TrueForAll(Sides, static side => side.Game.RoomLink.IsSilent))
        {
            quietFrames = 0;
        }
        else if (Array.TrueForAll(Sides, static side => side.Game.HasJustRun))
        {
            quietFrames++;
        }
    }

    /// <summary>Lets the player act whose game waits for that.</summary>
    public void Act()
    {
        foreach (var (side, player) in Sides.Zip(players))
        {
            if (side.Game.HasJustRun && side.Game.Read(static () => GamePlayEngine.IsInGame))
            {
                player.Act();
            }
        }
    }

    public void Dispose() => services.Dispose();

    internal static bool IsQuiet(MatchDriver side) =>
        side.Module<IClockModule>() is var clock && GamePlayEngine.IsEnabled && clock.BegunTurn == clock.CurrentTurn && GamePlayEngine.IsAtRest && !GamePlayEngine.IsResynching;
}
