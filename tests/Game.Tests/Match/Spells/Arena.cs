using System.Text.RegularExpressions;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Effects;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Match.Spells;

/// <summary>
/// A board on which every spell finds something to do, and a way to tell what it did.
/// <code>
/// 7  . . . . . . . t .      H our hero, F friend, S scout: each 130 hit points short
/// 6  S t . . . . . . .      E their hero, G their golem, B their bear, N their gnome
/// 5  . . . . G . . . .      t their traps, b boots, L and R the portals
/// 4  L . H E . . . . R
/// 3  . . F . . B . N .
/// 2  . . . . . . . . .
/// 1  . . . . . . . . b
///    a b c d e f g h i
/// </code>
/// </summary>
internal static class Arena
{
    public const string Ground = "........./........./........./L.......R/........./........./.........";
    public const int Day = 0, Night = 8;

    private const int Wound = 130;

    private static readonly string[] pieces =
        ["ours", "friend", "scout", "theirs", "their golem", "their bear", "their gnome", "their near trap", "their far trap", "boots"];

    /// <summary>A night card's trap is of no use by day.</summary>
    public static int HalfOf(string card) => card.StartsWith("Vivar") ? Night : Day;

    public static DrawnMatch Begin(int dayStep = Day, string hero = "Rodezuzu", string? ability = null) =>
        Populate(DrawnMatch.OnBoard(Ground), dayStep, hero, ability).Wounded();

    public static TwoClients OnTwoClients(int dayStep = Day, string hero = "Rodezuzu", string? ability = null)
    {
        var (first, second) = DrawnMatch.OnTwoClients(Ground, match => Populate(match, dayStep, hero, ability));
        return new(first.Wounded(), second);
    }

    /// <summary>What the step changes, piece by piece: "theirs -52 +BurnStatus to e4; their bear gone; FireTrap on d5".</summary>
    public static string Tell(this DrawnMatch match, Action step)
    {
        var entities = match.Module<IEntityModule>();
        var known = entities.GetEntityIds(static _ => true);
        var before = pieces.Where(match.Has).Select(piece => (piece, Looks: Looks.Of(match, piece))).ToList();
        step();
        return string.Join("; ", Enumerable.Concat(
            from entry in before
            let changes = match.Has(entry.piece) ? string.Join(' ', Looks.Of(match, entry.piece).Since(entry.Looks)) : "gone"
            where changes.Length > 0
            select $"{entry.piece} {changes}",
            from piece in entities.GetEntities(entity => !known.Contains(entity.Id))
            select $"{piece.DefinitionId.Name.Replace("Definition", "")} on {match.NameOf(match.Grid.GetEntityTile(piece.Id))}"));
    }

    /// <summary>As <see cref="Tell"/>, for what may be tuned: "theirs hurt +BurnStatus; friend healed".</summary>
    public static string Outline(this DrawnMatch match, Action step) =>
        Regex.Replace(match.Tell(step), @"[+-]\d+", static amount => amount.Value[0] == '-' ? "hurt" : "healed");

    /// <summary>Gives the match a spell of the test's own, named "Test", that is aimed at any unit.</summary>
    public static DrawnMatch WithSpell(this DrawnMatch match, params BaseSpellEffectData[] effects) =>
        match.WithSpell(new SpellDefinition { TargetComputation = ESpellTargetComputation.ValidTargets, SpellEffects = effects });

    public static DrawnMatch WithSpell(this DrawnMatch match, SpellDefinition spell)
    {
        match.Definitions.Add(new SpellId("Test"), spell);
        return match;
    }

    private static DrawnMatch Populate(DrawnMatch match, int dayStep, string hero, string? ability) => match
        .WithFigures("Rodezuzu", hitPoints: 400, attack: 40).WithFigures("MadGnome", hitPoints: 100, attack: 30)
        .Hero("ours", at: "c4", hero, abilities: ability is null ? null : [ability], hirelings: ["RukGolem", "MadGnome"])
        .Hireling("friend", at: "c3", "RukGolem", level: 15)
        .Hireling("scout", at: "a6", "PlushDoll", level: 15)
        .Hero("theirs", at: "d4")
        .Hireling("their golem", at: "e5", "RukGolem", level: 15)
        .Hireling("their bear", at: "f3", "PlushDoll", level: 15)
        .Hireling("their gnome", at: "h3", "MadGnome", level: 15)
        .Piece("their near trap", at: "b6", "DragonFangTrap")
        .Piece("their far trap", at: "h7", "DragonFangTrap")
        .Piece("boots", at: "i1", "Boots")
        .Begin(dayStep);

    private static DrawnMatch Wounded(this DrawnMatch match)
    {
        foreach (var unit in new[] { "ours", "friend", "scout" })
        {
            match.SetHealth(unit, match.HealthOf(unit) - Wound);
        }

        return match;
    }

    private sealed record Looks(string Tile, int Health, string[] Statuses, bool CanMove, bool CanAct, bool IsShown)
    {
        public static Looks Of(DrawnMatch match, string piece) => new(
            match.TileOf(piece),
            match.Entity(piece).IsUnit ? match.HealthOf(piece) : 0,
            [.. match.Module<IStatusModule>().GetStatuses(match.Id(piece)).Select(static status => status.Data.Id.Name)],
            match.Module<IGameActionModule>().CanDoAction(match.Id(piece), EPlayerActionType.Move),
            match.Module<IGameActionModule>().CanDoAction(match.Id(piece), EPlayerActionType.Combat),
            match.Module<IEntityModule>().GetEntityInstance(match.Id(piece))!.Visual.Object.IsActiveSelf);

        public IEnumerable<string> Since(Looks before) => new[]
        {
            $"{Health - before.Health:+0;-0;''}",
            string.Join(' ', Statuses.Except(before.Statuses).Select(static status => "+" + status)),
            string.Join(' ', before.Statuses.Except(Statuses).Select(static status => "-" + status)),
            Tile == before.Tile ? "" : "to " + Tile,
            CanMove == before.CanMove ? "" : CanMove ? "may move" : "has moved",
            CanAct == before.CanAct ? "" : CanAct ? "may act" : "has acted",
            IsShown == before.IsShown ? "" : IsShown ? "shows" : "hides",
        }.Where(static change => change.Length > 0);
    }
}
