using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Samples.Matches;
using Fennow.Game.Tests.Match.Status;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Match.Spells;

/// <summary>What holds between cards, hirelings, traps and the day, each played as the texts tell it.</summary>
public sealed class RuleTests
{
    private static readonly Dictionary<string, (string Told, Func<string> Play)> rules = new()
    {
        ["A card refuses whom it would freeze or stun twice in a row"] = ("TargetSteady TargetSteady None", () =>
            Refusals(Duel().GiveAll("theirs", "FreezeStatus StunStatus"), "RimeKingsBite", "DistantStun", "SunBolt")),
        ["It does not refuse to kill, nor when somebody else is in reach"] = ("None None", () =>
            Refusals(Duel().Give("theirs", "StunStatus").SetHealth("theirs", 30), "DistantStun")
            + " " + Refusals(Duel().Hireling("their gnome", at: "c3").Give("theirs", "StunStatus"), "DistantStun")),
        ["An ability refuses too, unless it hits as hard as an attack"] = ("TargetSteady None", () =>
            AbilityRefusal(Duel("Vorira", "FearTheHammer").Give("theirs", "StunStatus"))
            + " " + AbilityRefusal(Duel("DudiZodar", "IceColdCharms").Give("theirs", "FreezeStatus"))),
        ["Nobody gets a further turn who has not used the first"] = ("TargetNotTired TargetNotTired None; None None None", () =>
            Refusals(Rested(Duel().Hireling("friend", at: "b2")), "AdrenalSurge", "BornReady", "LightShiftFlip")
            + "; " + Refusals(Duel().Hireling("friend", at: "b2"), "AdrenalSurge", "BornReady", "LightShiftFlip")),
        ["Mana is not bitten from whoever has none"] = ("TargetWithoutMana None", () =>
            AbilityRefusal(WithMana(Duel("Zora", "ManaBite", Arena.Night), 0)) + " " + AbilityRefusal(WithMana(Duel("Zora", "ManaBite", Arena.Night), 1))),
        ["One hireling alone changes no places, but is healed and thawed"] = ("NothingToSwap None None None", () => string.Join(' ',
            Refusals(Duel().Hireling("friend", at: "b2"), "TroopSwap"),
            Refusals(Duel().Hireling("friend", at: "b2").SetHealth("friend", 50), "TroopSwap"),
            Refusals(Duel().Hireling("friend", at: "b2").Give("friend", "FreezeStatus"), "TroopSwap"),
            Refusals(Duel().Hireling("friend", at: "b2").Hireling("scout", at: "b3"), "TroopSwap"))),
    };

    public static TheoryData<string> Rules => [.. rules.Keys];

    [Theory]
    [MemberData(nameof(Rules))]
    public void A_rule_is_played_as_it_is_told(string rule) => Assert.Equal(rules[rule].Told, rules[rule].Play());

    private static DrawnMatch Duel(string hero = "Rodezuzu", string? ability = null, int dayStep = Arena.Day) =>
        DrawnMatch.OnBoard("flat 5x5").Hero("ours", at: "b1", hero, abilities: ability is null ? null : [ability]).Hero("theirs", at: "c1").Begin(dayStep);

    private static string Refusals(DrawnMatch match, params string[] cards)
    {
        using (match)
        {
            return string.Join(' ', cards.Select(card => match.Module<ISpellModule>().FindWaste(match.Spell(card), match.Id("ours"))));
        }
    }

    private static string AbilityRefusal(DrawnMatch match)
    {
        using (match)
        {
            return match.Module<IInGameAbilityModule>().CanActivateAbility(LocalMatch.First).ToString();
        }
    }

    /// <summary>As if they had all been there when the turn began.</summary>
    private static DrawnMatch Rested(DrawnMatch match)
    {
        foreach (var unit in match.Module<IEntityModule>().GetEntities(static entity => entity.IsUnit))
        {
            match.Module<IGameActionModule>().CancelAction(unit.Id, EPlayerActionType.All);
        }

        return match.Settle();
    }

    private static DrawnMatch WithMana(DrawnMatch match, int mana, string hero = "theirs")
    {
        match.Local.Room.SetMana(match.Entity(hero).OwnerId, mana);
        return match.Settle();
    }
}
