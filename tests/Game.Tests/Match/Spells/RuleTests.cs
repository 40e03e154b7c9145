/*
 * Plays short matches on small drawn boards and compares a text about the outcome with the text
 * that each rule promises. A table maps the sentence of a rule to its expected text and to a
 * function that plays it; the one theory takes the sentences as its data and looks both up. The
 * helpers set up a board, cast or let turns pass, and boil the state down to a few words. Each
 * match is disposed of by the method that plays it or by the helper it is handed to, so the rules
 * share no match.
 */
using System.Text.RegularExpressions;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.GuardZones;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Protocol;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Match.Status;
using Fennow.Game.Samples.Matches;
using Fennow.Game.Tests.Match.Status;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.Match.Spells;

/// <summary>What holds between cards, hirelings, traps and the day, each played as the texts tell it.</summary>
public sealed class RuleTests
{
    /// <summary>
    /// The sign is required, so the digits in "e3" or "DeadlyGuardStatus01" are left alone, and so
    /// is "+FreezeStatus", where no digit follows the sign.
    /// </summary>
    private const string Amount = @"[+-]\d+";

    /// <summary>
    /// Each sentence is both the name of a test case and the key, and has to be unique: with this
    /// initializer a second entry under the same key would silently replace the first. Play is a
    /// function, so no match begins before its case runs.
    /// </summary>
    private static readonly Dictionary<string, (string Told, Func<string> Play)> rules = new()
    {
        ["Nobody is frozen or stunned twice in a row"] = ("Steady Steady None", () =>
            Wastes(Duel().GiveAll("theirs", "FreezeStatus StunStatus"), "RimeKingsBite", "DistantStun", "SunBolt")),
        ["A kill is worth it all the same, and so is somebody else in reach"] = ("None None", () =>
            Wastes(Duel().Give("theirs", "StunStatus").SetHealth("theirs", 30), "DistantStun")
            + " " + Wastes(Duel().Hireling("their gnome", at: "c3").Give("theirs", "StunStatus"), "DistantStun")),
        ["Nobody gains by a further turn who has not used the first"] = ("NotTired NotTired; None None", () =>
            Wastes(Rested(Duel().Hireling("friend", at: "b2")), "AdrenalSurge", "BornReady")
            + "; " + Wastes(Duel().Hireling("friend", at: "b2"), "AdrenalSurge", "BornReady")),
        ["Nor who is stunned; a sleeper wakes up"] = ("Held Held; None None", () =>
            Wastes(Duel().Hireling("friend", at: "b2").Give("friend", "StunStatus"), "AdrenalSurge", "BornReady")
            + "; " + Wastes(Duel().Hireling("friend", at: "b2").Give("friend", "HirelingSleepStatus"), "AdrenalSurge", "BornReady")),
        ["A hero who has walked may leap, and walk who has leapt, but neither strikes nor leaps again"] = ("None None; NoCombatAction, may walk, out of breath", Leap),
        ["Whoever stands on their own portal can be pushed off it"] = ("e3", PushOffPortal),
        ["A guard holds whom a pull takes into its zone, and strikes once"] = ("e2, DeadlyGuardStatus01 x2, 1 alarm", PullIntoGuard),
        ["Whoever is guarded on the first tile already stays, and the spell says so"] = ("c1 HeldBack", PushBesideOwnGuard),
        ["Whoever is pushed onto a trap that stuns loses one turn"] = ("held, free", PushOntoStunTrap),
        ["Change of Guard moves sleepers too"] = ("b3", () =>
        {
            // The sleeper on b2 and the scout on b3 change places, so the friend has to end on b3
            // although it sleeps.
            using var match = Duel().Hireling("friend", at: "b2").Hireling("scout", at: "b3").Give("friend", "HirelingSleepStatus").Cast("TroopSwap", on: "b1");
            return match.TileOf("friend");
        }
        ),
        ["The far shot of a sniper is no card"] = ("theirs as much", () => Stronger(match => match.Cast("SniperShot", on: match.TileOf("theirs"), by: "friend"))),
        ["Mana is not bitten from whoever has none"] = ("WithoutMana None", () =>
            Wastes(WithMana(Duel("Zora", "ManaBite", Arena.Night), 0), "ManaBite") + " " + Wastes(WithMana(Duel("Zora", "ManaBite", Arena.Night), 1), "ManaBite")),
        ["One hireling alone changes no places, but is healed and thawed"] = ("NothingToSwap NothingToSwap None None None", () => string.Join(' ',
            Wastes(Duel().Hireling("friend", at: "b2"), "TroopSwap"),
            Wastes(Duel().Hireling("friend", at: "b2").Give("friend", "HirelingSleepStatus"), "TroopSwap"),
            Wastes(Duel().Hireling("friend", at: "b2").SetHealth("friend", 50), "TroopSwap"),
            Wastes(Duel().Hireling("friend", at: "b2").Give("friend", "FreezeStatus"), "TroopSwap"),
            Wastes(Duel().Hireling("friend", at: "b2").Hireling("scout", at: "b3"), "TroopSwap"))),
        ["Nobody is healed who is not hurt, and a heal that does more is worth its cast"] = ("NotHurt NotHurt None; None None None", () =>
            Wastes(Duel().Hireling("friend", at: "b2"), "HealingTouch", "HealingAura", "AccelerateTime")
            + "; " + Wastes(Duel().Hireling("friend", at: "b2").SetHealth("friend", 50), "HealingTouch", "HealingAura", "AccelerateTime")),
        ["A guard card widens the zone for everybody to see"] = ("8 tiles, then 24", () =>
            $"{GuardedTiles(Open())} tiles, then {GuardedTiles(Open().Give("ours", "DeadlyGuardStatus01"))}"),
        ["Both secret guards have room on one unit"] = ("DeadlyGuardStatus01 x3, StunningGuardStatus01", BothGuards),
        ["A stunning guard adds a tile to whatever guards further already, and a deadly one does not"] = ("2 3", () => GuardRange("DeadlyGuardStatus01") + " " + GuardRange("StunningGuardStatus01")),
        ["Stronger cards are stronger too when a hireling strikes for them"] = (
            "friend gone; theirs more | ours as much; theirs more +FreezeStatus | friend +DeadlyGuardStatus01; their bear more to e3", () => string.Join(" | ",
                Stronger(match => match.Cast("Kamikaze", on: "c3")),
                Stronger(match => match.Cast("VivarIradsRimeKingsBite", on: "d4")),
                Stronger(match => match.Cast("DeadlyGuard", on: "c3").Move("their bear", "f3 e3")))),
        ["Traps of the sun go with the first turn of a night, and those of the moon with the day, also when a card brings it"] = ("False True; True False", () =>
            TrapsAfter(Arena.Day, "InTheDarkOfDay") + "; " + TrapsAfter(Arena.Night, "MidnightSun")),
        ["Backfire answers attacks and abilities, and no card"] = ("True True False False", () =>
            string.Join(' ', ThrownBack("BasicMelee"), ThrownBack("StingOfZIkverel"), ThrownBack("SunBolt"), ThrownBack("DuzevaShove"))),
        ["Clean Slate takes a hero everything, and the next turn gives its passive ability back"] = ("nothing, then BerserkerStatus", CleanSlate),
        ["A level more moves the day no further"] = ("4 4 14 14", () => string.Join(' ',
            DayAfter("AccelerateTime", level: 1), DayAfter("AccelerateTime", level: 12), DayAfter("BackToTheFuture", level: 1), DayAfter("BackToTheFuture", level: 12))),
        ["A shield also weakens a burn, and is used up by it"] = ("weakened, ShieldStatus01 x2, BurnStatus", BurnAgainstShield),
    };

    /// <summary>
    /// Only the sentences are handed to the test runner; the functions stay in the table and are
    /// found again by key.
    /// </summary>
    public static TheoryData<string> Rules => [.. rules.Keys];

    [Theory]
    [MemberData(nameof(Rules))]
    public void A_rule_is_played_as_it_is_told(string rule) => Assert.Equal(rules[rule].Told, rules[rule].Play());

    /// <summary>
    /// The heroes stand side by side on b1 and c1, which leaves d1 and e1 free for shoves along the
    /// first row. Whoever calls this owns the match and has to dispose of it.
    /// </summary>
    private static DrawnMatch Duel(string hero = "Rodezuzu", string? ability = null, int dayStep = Arena.Day) =>
        DrawnMatch.OnBoard("flat 5x5").Hero("ours", at: "b1", hero, abilities: ability is null ? null : [ability]).Hero("theirs", at: "c1").Begin(dayStep);

    /// <summary>
    /// Two tiles lie on each side of c3, so a zone is not cut off by the edge: one ring makes 3x3 -
    /// 1 = 8 tiles, two rings make 5x5 - 1 = 24. The enemy on g5 stands outside both.
    /// </summary>
    private static DrawnMatch Open() => DrawnMatch.OnBoard("flat 7x5").Hero("ours", at: "c3", "Vorira").Hero("theirs", at: "g5").Begin();

    /// <summary>What the player is told of cards and abilities that would do nothing.</summary>
    private static string Wastes(DrawnMatch match, params string[] cards)
    {
        // Takes the match over and disposes of it, so callers can build one right in the argument.
        using (match)
        {
            // Nothing is cast here, so all the cards are judged in the same position, with our
            // hero as the caster. The answers keep the order of the cards, and "None" means that
            // the cast is worth it.
            return string.Join(' ', cards.Select(card => match.Module<ISpellModule>().FindWaste(match.Spell(card), match.Id("ours"))));
        }
    }

    /// <summary>
    /// The enemy casts at our hero on b1, who carries the status. Any damage on the enemy must then
    /// be its own spell coming back.
    /// </summary>
    private static bool ThrownBack(string spell)
    {
        using var match = Duel().Give("ours", "BackdraftStatus").Cast(spell, on: "b1", by: "theirs");
        return match.DamageOf("theirs") > 0;
    }

    /// <summary>
    /// Counts what the first player is shown of guard zones, and disposes of the match like Wastes
    /// does.
    /// </summary>
    private static int GuardedTiles(DrawnMatch match)
    {
        using (match)
        {
            return match.Module<IGuardZoneModule>().GetDisplayedGuardZone(LocalMatch.First).Length;
        }
    }

    /// <summary>
    /// The casts follow each other on the same unit in one turn, so a second guard that pushed out
    /// the first would show in the list.
    /// </summary>
    private static string BothGuards()
    {
        using var match = Duel().Cast("DeadlyGuard", on: "b1").Cast("StunningGuard", on: "b1");
        return match.StatusesOf("ours");
    }

    private static string CleanSlate()
    {
        using var match = Duel("Rodezuzu", "VivarIradsBerserker", Arena.Night).GiveAll("ours", "ShieldStatus01 BurnStatus").Cast("DuzevaalBlank", on: "b1");
        // Has to be read before NextTurn, which moves the same match on and brings the passive
        // ability's status back.
        var wiped = match.StatusesOf("ours");
        return $"{(wiped.Length == 0 ? "nothing" : wiped)}, then {match.NextTurn().StatusesOf("ours")}";
    }

    private static string BurnAgainstShield()
    {
        // The damage of a burn alone is the measure, taken in a match of its own, so the test
        // holds when the amounts are tuned.
        var bare = DamageBy("BurnStatus", out _);
        // The call in the first pair of braces fills left, which the second one prints, so the two
        // must keep this order.
        return $"{(DamageBy("ShieldStatus01 BurnStatus", out var left) < bare ? "weakened" : "as ever")}, {left}";

        static int DamageBy(string statuses, out string left)
        {
            // The turn has to pass for the burn to do its damage; the statuses are read after that
            // and show what is left of the shield.
            using var match = Duel().GiveAll("theirs", statuses).NextTurn();
            left = match.StatusesOf("theirs");
            return match.DamageOf("theirs");
        }
    }

    private static string Leap()
    {
        // Without Rested the hero would count as having acted already, and the first answer could
        // not be "None".
        using var match = Rested(Duel("Veredaro", "FlySkunkFly"));
        var (abilities, actions) = (match.Module<IInGameAbilityModule>(), match.Module<IGameActionModule>());
        // Asks afresh at each call, so the same question can be put before the walk, after it and
        // after the leap.
        string Answer() => $"{abilities.CanActivateAbility(LocalMatch.First)}";
        var rested = Answer();
        actions.RegisterAction(match.Id("ours"), EPlayerActionType.Move);
        var walked = Answer();
        // The walk is handed back, or the last question, whether the hero may still walk after the
        // leap, would be answered by this one.
        actions.CancelAction(match.Id("ours"), EPlayerActionType.Move);

        // The flow of the turn takes the attack.
        actions.RegisterAction(match.Id("ours"), EPlayerActionType.Combat);
        // Both cards are aimed at c3, where the hero has landed. Even after them the ability has
        // to answer NoCombatAction.
        match.Cast("FlySkunkFly", on: "c3").Cast("AdrenalSurge", on: "c3").Cast("LightShiftFlip", on: "c3");
        return $"{rested} {walked}; {Answer()}, {(actions.CanDoAction(match.Id("ours"), EPlayerActionType.Move) ? "may" : "may not")} walk, "
            + (match.StatusesOf("ours").Contains("WindedStatus", StringComparison.Ordinal) ? "out of breath" : "fresh");
    }

    private static string PushOffPortal()
    {
        // The enemy begins on e1, on the R in the last row of the drawing. The shove names the
        // victim's tile and then the one it should reach.
        using var match = DrawnMatch.OnBoard("...../...../L...R").Hero("ours", at: "d1", "Veredaro").Hero("theirs", at: "e1").Begin();
        return match.Cast("DuzevaShove", on: "e1 e3").TileOf("theirs");
    }

    /// <summary>The golem's zone holds two tiles of the way.</summary>
    private static string PullIntoGuard()
    {
        // The pull runs along row 2 from g2 towards c2. The first guarded tile on the way is e2,
        // and there it has to end, although d2 is guarded as well.
        using var match = DrawnMatch.OnBoard("flat 7x5").Hero("ours", at: "c2", "Zora").Hero("theirs", at: "g2").Hireling("friend", at: "c4", "RukGolem").Begin();
        var alarms = 0;
        // Listens before the pull begins. An alarm for each guarded tile would count two instead
        // of one.
        match.Module<IGuardZoneModule>().GuardEnter += _ => alarms++;
        match.Give("friend", "DeadlyGuardStatus01").Cast("Hook", on: "g2");
        return $"{match.TileOf("theirs")}, {match.StatusesOf("friend")}, {alarms} alarm";
    }

    private static string PushBesideOwnGuard()
    {
        using var match = Duel().Hireling("friend", at: "d2", "RukGolem");
        // Asked before the cast, while the victim still stands on c1. The cast below then shows
        // that the forecast comes true: the golem on d2 touches c1, so the shove to e1 does not
        // move the victim at all.
        var told = match.Module<ISpellModule>().FindShortfalls(match.Spell("DuzevaShove"), [match["c1"], match["e1"]], match.Id("ours"))[match.Id("theirs")];
        return $"{match.Cast("DuzevaShove", on: "c1 e1").TileOf("theirs")} {told}";
    }

    /// <summary>In the victim's next turn, and in the one after that.</summary>
    private static string PushOntoStunTrap()
    {
        // The shove ends on e1, on the trap, and the turn then passes to the victim.
        using var match = Duel().Piece("our trap", at: "e1", "LightningTrap").Cast("DuzevaShove", on: "c1 e1").NextTurn();
        var next = Answer();
        // Two turns on, it is the victim's turn again, and the restriction has to be gone.
        match.NextTurn(2);
        return $"{next}, {Answer()}";

        string Answer() => match.Module<IStatusModule>().HasRestriction(match.Id("theirs"), EStatusRestriction.NoMove) ? "held" : "free";
    }

    /// <summary>
    /// The two calls differ only in the trick that is added to GuardiansStatus, so the 3 against 2
    /// is the tile that the stunning guard adds.
    /// </summary>
    private static int GuardRange(string trick)
    {
        using var match = Duel().Hireling("friend", at: "b2", "RukGolem").GiveAll("friend", $"GuardiansStatus {trick}");
        return match.StatOf("friend", EStat.GuardRange);
    }

    /// <summary>What the step changes, with "more" where it hurts or heals more than without the status.</summary>
    private static string Stronger(Action<DrawnMatch> step)
    {
        // Two arenas that differ only in this status on our hero and the friend; the same step is
        // played in both.
        using var match = Arena.Begin().Give("ours", "LightAttunementStatus").Give("friend", "LightAttunementStatus");
        using var plain = Arena.Begin();
        // The plain match is told first and its amounts are queued in the order of the text. Their
        // signs are dropped, so that damage and healing compare alike.
        var usual = new Queue<int>(Regex.Matches(plain.Tell(() => step(plain)), Amount).Select(static amount => Math.Abs(int.Parse(amount.Value))));
        // Amounts are paired by position: with -30 in the plain text and -39 here, the amount
        // becomes "more". Both texts must name their amounts in the same order, and this one may
        // not have more of them, or the queue runs empty and Dequeue throws.
        return Regex.Replace(match.Tell(() => step(match)), Amount, amount => Math.Abs(int.Parse(amount.Value)) > usual.Dequeue() ? "more" : "as much");
    }

    private static string TrapsAfter(int dayStep, string card)
    {
        // Both traps lie there from the start, and the answer names the sun trap first. "False
        // True" thus means that only the moon trap is left.
        using var match = Duel(dayStep: dayStep).Piece("their sun trap", "a3", "SunPopFireTrap").Piece("their moon trap", "b3", "VivarIradsFireTrap");
        match.Cast(card, on: "b1").NextTurn(2);
        return $"{match.Has("their sun trap")} {match.Has("their moon trap")}";
    }

    private static int DayAfter(string card, int level)
    {
        // From step 1, three steps forward make 4 and three back make -2, which a cycle of sixteen
        // steps turns into 14. Levels 1 and 12 have to agree on both.
        using var match = Duel(dayStep: 1).Cast(card, on: "b1", level: level);
        return match.Module<IGameplayProtocolModule>().Properties.GetRoomProperty(RoomProperties.ClockCycle)!.effectiveCycle;
    }

    /// <summary>As if they had all been there when the turn began.</summary>
    private static DrawnMatch Rested(DrawnMatch match)
    {
        // Units just placed count as having acted, which is why the same two cards are told
        // "NotTired" with this step and "None" without it.
        foreach (var unit in match.Module<IEntityModule>().GetEntities(static entity => entity.IsUnit))
        {
            match.Module<IGameActionModule>().CancelAction(unit.Id, EPlayerActionType.All);
        }

        return match.Settle();
    }

    private static DrawnMatch WithMana(DrawnMatch match, int mana)
    {
        // Sets the enemy's mana, not ours. The rule tries both sides of the limit: at 0 the bite
        // is a waste, at 1 it is not.
        match.Local.Room.SetMana(LocalMatch.Second, mana);
        return match.Settle();
    }
}
