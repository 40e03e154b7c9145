using System.Text.RegularExpressions;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.GuardZones;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Protocol;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Samples.Matches;
using Fennow.Game.Tests.Match.Status;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.Match.Spells;

/// <summary>What holds between cards, hirelings, traps and the day, each played as the texts tell it.</summary>
public sealed class RuleTests
{
    private const string Amount = @"[+-]\d+";

    private static readonly Dictionary<string, (string Told, Func<string> Play)> rules = new()
    {
        ["A card refuses whom it would freeze or stun twice in a row"] = ("TargetSteady TargetSteady None", () =>
            Refusals(Duel().GiveAll("theirs", "FreezeStatus StunStatus"), "RimeKingsBite", "DistantStun", "SunBolt")),
        ["It does not refuse to kill, nor when somebody else is in reach"] = ("None None", () =>
            Refusals(Duel().Give("theirs", "StunStatus").SetHealth("theirs", 30), "DistantStun")
            + " " + Refusals(Duel().Hireling("their gnome", at: "c3").Give("theirs", "StunStatus"), "DistantStun")),
        ["An ability refuses too, unless it hits several"] = ("TargetSteady None", () =>
            AbilityRefusal(Duel("Vorira", "FearTheHammer").Give("theirs", "StunStatus"))
            + " " + AbilityRefusal(Duel("DudiZodar", "FrostBittersDuzEva", Arena.Night).Give("theirs", "FreezeStatus"))),
        ["Nobody gets a further turn who has not used the first"] = ("TargetNotTired TargetNotTired None; None None None", () =>
            Refusals(Rested(Duel().Hireling("friend", at: "b2")), "AdrenalSurge", "BornReady", "LightShiftFlip")
            + "; " + Refusals(Duel().Hireling("friend", at: "b2"), "AdrenalSurge", "BornReady", "LightShiftFlip")),
        ["Nor who is stunned; a sleeper wakes up"] = ("TargetHeld TargetHeld; TargetHeld None; None None", () =>
            Refusals(Duel().Hireling("friend", at: "b2").Give("ours", "StunStatus").Give("friend", "StunStatus"), "AdrenalSurge", "BornReady")
            + "; " + Refusals(Duel().Give("ours", "StunStatus"), "AdrenalSurge", "BornReady")
            + "; " + Refusals(Duel().Hireling("friend", at: "b2").Give("friend", "HirelingSleepStatus"), "AdrenalSurge", "BornReady")),
        ["A leap takes the place of the hero's walk and attack, and no card gives the walk back"] = ("None NoMoveAction NoCombatAction; then NoMoveAction, and may strike", Leap),
        ["Nobody is pushed off their own portal"] = ("e1, then e3", PushOffPortal),
        ["A guard strikes once whom a push takes past it"] = ("c2, DeadlyGuardStatus01 x2", PushThroughGuard),
        ["Change of Guard wakes nobody"] = ("HirelingSleepStatus on b3", () =>
        {
            using var match = Duel().Hireling("friend", at: "b2").Hireling("scout", at: "b3").Give("friend", "HirelingSleepStatus").Cast("TroopSwap", on: "b1");
            return $"{match.StatusesOf("friend")} on {match.TileOf("friend")}";
        }
        ),
        ["The far shot of a sniper is no card"] = ("theirs as much", () => Stronger(match => match.Cast("SniperShot", on: match.TileOf("theirs"), by: "friend"))),
        ["Mana is not bitten from whoever has none"] = ("TargetWithoutMana None", () =>
            AbilityRefusal(WithMana(Duel("Zora", "ManaBite", Arena.Night), 0)) + " " + AbilityRefusal(WithMana(Duel("Zora", "ManaBite", Arena.Night), 1))),
        ["One hireling alone changes no places, but is healed and thawed"] = ("NothingToSwap NothingToSwap None None None", () => string.Join(' ',
            Refusals(Duel().Hireling("friend", at: "b2"), "TroopSwap"),
            Refusals(Duel().Hireling("friend", at: "b2").Give("friend", "HirelingSleepStatus"), "TroopSwap"),
            Refusals(Duel().Hireling("friend", at: "b2").SetHealth("friend", 50), "TroopSwap"),
            Refusals(Duel().Hireling("friend", at: "b2").Give("friend", "FreezeStatus"), "TroopSwap"),
            Refusals(Duel().Hireling("friend", at: "b2").Hireling("scout", at: "b3"), "TroopSwap"))),
        ["Nobody is healed who is not hurt, and a heal that does more is cast all the same"] = ("TargetNotHurt TargetNotHurt None; None None None", () =>
            Refusals(Duel().Hireling("friend", at: "b2"), "HealingTouch", "HealingAura", "AccelerateTime")
            + "; " + Refusals(Duel().Hireling("friend", at: "b2").SetHealth("friend", 50), "HealingTouch", "HealingAura", "AccelerateTime")),
        ["Only its own side sees how far a secret guard reaches, and it stops the enemy all the same"] = ("24 tiles; 8 tiles; may go to d3; hurt on e3", SecretGuard),
        ["A stunned guard rests"] = ("5 tiles, then 0", () =>
            $"{GuardedTiles(Duel("Vorira"))} tiles, then {GuardedTiles(Duel("Vorira").Give("ours", "StunStatus"))}"),
        ["Both secret guards have room on one unit"] = ("DeadlyGuardStatus01 x3, StunningGuardStatus01", BothGuards),
        ["A secret guard adds a tile to whatever guards further already"] = ("3 3", () => GuardRange("DeadlyGuardStatus01") + " " + GuardRange("StunningGuardStatus01")),
        ["Stronger cards are stronger too when a hireling strikes for them"] = (
            "friend gone; theirs more | ours more; theirs more +FreezeStatus | friend +DeadlyGuardStatus01; their bear more to e3", () => string.Join(" | ",
                Stronger(match => match.Cast("Kamikaze", on: "c3")),
                Stronger(match => match.Cast("VivarIradsRimeKingsBite", on: "d4")),
                Stronger(match => match.Cast("DeadlyGuard", on: "c3").Move("their bear", "f3 e3")))),
        ["Traps of the sun go when a card brings the night, and those of the moon with the day"] = ("False True; True False", () =>
            TrapsAfter(Arena.Day, "InTheDarkOfDay") + "; " + TrapsAfter(Arena.Night, "MidnightSun")),
        ["Backfire answers every attack, cards among them"] = ("True True True", () => string.Join(' ', ThrownBack("SunBolt"), ThrownBack("DuzevaLightning"), ThrownBack("BasicMelee"))),
        ["Clean Slate takes nobody's talent"] = ("NymphSongStatus; FearsomeStatus", CleanSlate),
        ["A level more moves the day no further"] = ("4 4 14 14", () => string.Join(' ',
            DayAfter("AccelerateTime", level: 1), DayAfter("AccelerateTime", level: 12), DayAfter("BackToTheFuture", level: 1), DayAfter("BackToTheFuture", level: 12))),
        ["A burn uses up no shield"] = ("hurt, ShieldStatus01 x3, BurnStatus", BurnAgainstShield),
        ["A nymph heals before a fire burns, whichever came first"] = ("alive alive", NymphAndFire),
        ["No guard holds whom its own side pushes"] = ("e1", PushPastOwnGuard),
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

    private static string SecretGuard()
    {
        using var own = Guarded(localPlayer: 1);
        using var enemys = Guarded(localPlayer: 2);
        var orders = new UnitOrders(enemys.NextTurn().Entity("theirs"));
        var mayGo = orders.Destinations.Contains(enemys["d3"]);
        enemys.Move("theirs", enemys.Write(orders.PathThrough([enemys["d3"]])));
        return $"{Zone(own)} tiles; {Zone(enemys)} tiles; {(mayGo ? "may" : "may not")} go to d3; {(enemys.DamageOf("theirs") > 0 ? "hurt" : "whole")} on {enemys.TileOf("theirs")}";

        static DrawnMatch Guarded(int localPlayer) => DrawnMatch.OnBoard("flat 7x5", localPlayer)
            .Hero("ours", at: "c3", "Vorira").Hero("theirs", at: "f3", "Vorira").Begin().Give("ours", "DeadlyGuardStatus01");
        static int Zone(DrawnMatch match) => match.Module<IGuardZoneModule>().GetDisplayedGuardZone(LocalMatch.First).Length;
    }

    private static bool ThrownBack(string spell)
    {
        using var match = Duel().Give("ours", "BackdraftStatus").Cast(spell, on: "b1", by: "theirs");
        return match.DamageOf("theirs") > 0;
    }

    private static int GuardedTiles(DrawnMatch match)
    {
        using (match)
        {
            return match.Module<IGuardZoneModule>().GetDisplayedGuardZone(LocalMatch.First).Length;
        }
    }

    private static string BothGuards()
    {
        using var match = Duel().Cast("DeadlyGuard", on: "b1").Cast("StunningGuard", on: "b1");
        return match.StatusesOf("ours");
    }

    private static string CleanSlate()
    {
        using var match = Duel().Hireling("friend", at: "b2", "Nymph").GiveAll("friend", "ShieldStatus01 SlowStatus").GiveAll("theirs", "FearsomeStatus BurnStatus");
        match.Cast("DuzevaalBlank", on: "b2").Cast("DuzevaalBlank", on: "c1");
        return $"{match.StatusesOf("friend")}; {match.StatusesOf("theirs")}";
    }

    private static string BurnAgainstShield()
    {
        using var match = Duel().GiveAll("theirs", "ShieldStatus01 BurnStatus").NextTurn();
        return $"{(match.DamageOf("theirs") > 0 ? "hurt" : "spared")}, {match.StatusesOf("theirs")}";
    }

    private static string NymphAndFire()
    {
        using var early = Duel().Hireling("their nymph", at: "c2", "Nymph").SetHealth("theirs", 10).Give("theirs", "BurnStatus").NextTurn();
        using var late = Duel().SetHealth("theirs", 10).Give("theirs", "BurnStatus").Hireling("their nymph", at: "c2", "Nymph").NextTurn();
        return $"{Outcome(early)} {Outcome(late)}";

        static string Outcome(DrawnMatch match) => match.HealthOf("theirs") > 0 ? "alive" : "dead";
    }

    private static string Leap()
    {
        using var match = Rested(Duel("Veredaro", "FlySkunkFly"));
        var (abilities, actions) = (match.Module<IInGameAbilityModule>(), match.Module<IGameActionModule>());
        string Answer() => $"{abilities.CanActivateAbility(LocalMatch.First)}";
        var rested = Answer();
        actions.RegisterAction(match.Id("ours"), EPlayerActionType.Move);
        var walked = Answer();
        actions.CancelAction(match.Id("ours"), EPlayerActionType.Move);

        // The flow of the turn takes the attack.
        actions.RegisterAction(match.Id("ours"), EPlayerActionType.Combat);
        match.Cast("FlySkunkFly", on: "d3");
        var leapt = Answer();
        match.Cast("AdrenalSurge", on: "d3").Cast("LightShiftFlip", on: "d3");
        return $"{rested} {walked} {leapt}; then {Answer()}, and {(actions.CanDoAction(match.Id("ours"), EPlayerActionType.Combat) ? "may" : "may not")} strike";
    }

    private static string PushOffPortal()
    {
        using var match = DrawnMatch.OnBoard("...../...../L...R").Hero("ours", at: "d1", "Veredaro").Hero("theirs", at: "e1").Begin();
        var held = match.Cast("DuzevaShove", on: "e1 e3").TileOf("theirs");
        match.Move("theirs", "e1 e2");
        return $"{held}, then {match.Cast("DuzevaShove", on: "e2 e3").TileOf("theirs")}";
    }

    /// <summary>Hook pulls past the golem, whose zone holds three tiles of the way.</summary>
    private static string PushThroughGuard()
    {
        using var match = DrawnMatch.OnBoard("flat 7x5").Hero("ours", at: "b2", "Zora").Hero("theirs", at: "f2").Hireling("friend", at: "d3", "RukGolem").Begin();
        match.Give("friend", "DeadlyGuardStatus01").Cast("Hook", on: "f2");
        return $"{match.TileOf("theirs")}, {match.StatusesOf("friend")}";
    }

    private static string PushPastOwnGuard()
    {
        using var match = Duel().Hireling("friend", at: "d2", "RukGolem").Cast("DuzevaShove", on: "c1 e1");
        return match.TileOf("theirs");
    }

    private static int GuardRange(string trick)
    {
        using var match = Duel().Hireling("friend", at: "b2", "RukGolem").GiveAll("friend", $"GuardiansStatus {trick}");
        return match.StatOf("friend", EStat.GuardRange);
    }

    /// <summary>What the step changes, with "more" where it hurts or heals more than without the status.</summary>
    private static string Stronger(Action<DrawnMatch> step)
    {
        using var match = Arena.Begin().Give("ours", "LightAttunementStatus");
        using var plain = Arena.Begin();
        var usual = new Queue<int>(Regex.Matches(plain.Tell(() => step(plain)), Amount).Select(static amount => Math.Abs(int.Parse(amount.Value))));
        return Regex.Replace(match.Tell(() => step(match)), Amount, amount => Math.Abs(int.Parse(amount.Value)) > usual.Dequeue() ? "more" : "as much");
    }

    private static string TrapsAfter(int dayStep, string card)
    {
        using var match = Duel(dayStep: dayStep).Piece("their sun trap", "a3", "SunPopFireTrap").Piece("their moon trap", "b3", "VivarIradsFireTrap");
        match.Cast(card, on: "b1");
        return $"{match.Has("their sun trap")} {match.Has("their moon trap")}";
    }

    private static int DayAfter(string card, int level)
    {
        using var match = Duel(dayStep: 1).Cast(card, on: "b1", level: level);
        return match.Module<IGameplayProtocolModule>().Properties.GetRoomProperty(RoomProperties.ClockCycle)!.effectiveCycle;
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

    private static DrawnMatch WithMana(DrawnMatch match, int mana)
    {
        match.Local.Room.SetMana(LocalMatch.Second, mana);
        return match.Settle();
    }
}
