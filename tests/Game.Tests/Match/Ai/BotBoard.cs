using Fennow.Game.Match.Ai;
using Fennow.Game.Match.Ai.Behaviours;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Flow.Deck;
using Fennow.Game.Samples.Matches;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.Match.Ai;

/// <summary>A drawn match in which the bot thinks for "ours", whose portal is the left one.</summary>
internal static class BotBoard
{
    /// <summary>Portals on a2 and i2.</summary>
    public const string Lane = "........./L.......R/.........";

    /// <summary>With "ours" on a1, between rocks.</summary>
    public const string Cell = "L.......R/##......./.#.......";

    /// <param name="pieces">
    /// "ours a1, theirs e1, their gnome c1 MadGnome": name, tile and kind. The heroes are "ours" and "theirs"; without a kind
    /// ours is Vorira, who by day walks 3 tiles and strikes next to her, and theirs Veredaro, who walks 2 and guards nothing.
    /// </param>
    /// <param name="state">
    /// What has befallen "ours": a status, "night", "last of the day", or the steps that <see cref="Befall"/> knows. "theirs BurnStatus"
    /// is a status of another piece.
    /// </param>
    public static DrawnMatch Begin(string drawing, string pieces, string state = "", string cards = "", string hirelings = "", string ability = "")
    {
        var match = DrawnMatch.OnBoard(drawing);
        foreach (var words in pieces.Split(", ").Select(static piece => piece.Split(' ')))
        {
            var kind = char.IsUpper(words[^1][0]) ? words[^1] : null;
            var (name, tile) = kind is null ? (string.Join(' ', words[..^1]), words[^1]) : (string.Join(' ', words[..^2]), words[^2]);
            _ = name switch
            {
                "ours" => match.Hero(name, tile, kind ?? "Vorira", abilities: Words(ability), cards: Words(cards), hirelings: Words(hirelings)),
                "theirs" => match.Hero(name, tile, kind ?? "Veredaro"),
                _ => match.Hireling(name, tile, kind ?? "WhiteBeaver"),
            };
        }

        var steps = state.Split(", ", StringSplitOptions.RemoveEmptyEntries);
        match.Begin(dayStep: steps.Contains("night") ? 8 : steps.Contains("last of the day") ? 7 : 0);
        foreach (var step in steps.Except(["night", "last of the day"]))
        {
            match.Befall(step);
        }

        return match.Settle();
    }

    /// <summary>What the behaviour would have the unit do, with its score: "Move c2 4"; empty for nothing.</summary>
    public static string Ask(this DrawnMatch match, AiBehaviour behaviour, string unit = "ours", AiBlackboard? blackboard = null)
    {
        var mind = new AiUnit(match.Entity(unit), blackboard ?? new AiBlackboard());
        return behaviour.EvaluateCanExecuteBehavior(mind) && behaviour.EvaluateScore(mind) is >= 0 and var score && behaviour.GetBehaviourInfo(mind) is { } info
            ? $"{match.Tell(info)} {score}"
            : "";
    }

    /// <summary>All that comes of asking many times, sorted.</summary>
    public static string AskOften(this DrawnMatch match, AiBehaviour behaviour, string unit = "ours") =>
        string.Join(" | ", Enumerable.Range(0, 60).Select(_ => match.Ask(behaviour, unit)).Distinct().Order(StringComparer.Ordinal));

    /// <summary>"Move c2", "BasicAttack d2", "SunBolt01 d2", "EndTurn".</summary>
    public static string Tell(this DrawnMatch match, AiBehaviorInfo info) => info.BehaviourType switch
    {
        EBehaviourType.EndTurn => "EndTurn",
        EBehaviourType.Move or EBehaviourType.BasicAttack or EBehaviourType.Ability => $"{info.BehaviourType} {match.NameOf(info.TargetTile)}",
        _ => $"{IdMapping.GetSpellId(IdMapping.GetBackendFromSpellId(info.SpellToCast), 1).Name} {match.NameOf(info.TargetTile)}",
    };

    public static void Pass(this DrawnMatch match, double seconds) => match.Game.Run(frames: (int)Math.Round(seconds * 60));

    private static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private static void Befall(this DrawnMatch match, string step)
    {
        switch (step)
        {
            case "moved" or "fought":
                match.Module<IGameActionModule>().RegisterAction(match.Id("ours"), step == "moved" ? EPlayerActionType.Move : EPlayerActionType.Combat);
                break;
            case "beaver fought":
                match.Module<IGameActionModule>().RegisterAction(match.Id("beaver"), EPlayerActionType.Combat);
                break;
            case "0 mana" or "3 mana" or "4 mana":
                match.Local.Room.SetMana(LocalMatch.First, step[0] - '0');
                break;
            case "locked":
                var card = match.Module<IInGameDeckModule>().ActiveCards[0].spellId;
                match.Local.Client.Set(LocalMatch.First, PlayerProperties.Deck, new Deck { cards = [new DeckCard(card) { unlockTurn = 1 }] });
                break;
            case "theirs dying" or "their beaver dying":
                match.SetHealth(step[..^" dying".Length], 1);
                break;
            case "weak" or "hurt" or "scratched":
                match.SetHealth("ours", match.HealthOf("ours") * (step == "weak" ? 2 : step == "hurt" ? 5 : 7) / 10);
                break;
            default:
                match.Give(step.Contains(' ') ? step[..step.LastIndexOf(' ')] : "ours", step.Split(' ')[^1]);
                break;
        }
    }
}
