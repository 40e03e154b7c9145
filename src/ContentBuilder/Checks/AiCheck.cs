/*
 * Reads the bot's configuration and turns each rule that it breaks into a finding with a line, a
 * problem and a remedy. The rules yield faults, which know only the key they concern, and Run
 * looks up the line for that key in the text. One group of rules compares the configuration with
 * the definitions and with its own sets; the other goes through the behaviours of a single set,
 * where order and ranges count. A fault does not end the search, so one run reports them all.
 */
using System.Text;
using Fennow.ContentBuilder.Definitions;
using Fennow.Engine.Assets;
using Fennow.Game.Match.Ai;
using Fennow.Game.Match.Ai.Behaviours;
using Fennow.Protocol.Match;

namespace Fennow.ContentBuilder.Checks;

/// <summary>Tells what in the bot's configuration would leave it standing, or make a behaviour pointless.</summary>
internal static class AiCheck
{
    public const string File = "config/AiModuleConfig.json";

    private const int LongestPause = 10;

    public static IReadOnlyList<Finding> Run(IContentSource content, DefinitionSet definitions)
    {
        List<Finding> findings = [];
        // A missing file is read as empty text. The reader gets the list of findings too, and when
        // it returns null the rules are skipped and the list goes back as the reader left it.
        var text = Encoding.UTF8.GetString(content.Read(File) ?? []);
        if (new AssetReader().Read<AiModuleConfig>(text, File, findings) is { } config)
        {
            // The line is sought by the key in quotes with a colon after it, so a fault's key has
            // to be spelt as in the JSON. For a fault in a set, that is the set's name.
            findings.AddRange(FaultsOf(config, definitions).Select(fault =>
                new Finding(File, ContentLine.In(text, $"\"{fault.Key}\":"), fault.Key, fault.Problem, fault.Remedy)));
        }

        return findings;
    }

    private static IEnumerable<Fault> FaultsOf(AiModuleConfig config, DefinitionSet definitions)
    {
        foreach (var (key, seconds) in new[] { ("aiWaitTime", config.AiWaitTime), ("aiShortWaitTime", config.AiShortWaitTime) })
        {
            // Both ends are allowed: 0 and 10 pass, -1 and 11 do not.
            if (seconds is < 0 or > LongestPause)
            {
                yield return new Fault(key, $"{seconds} is out of range.", $"Keep it from 0 to {LongestPause} seconds.");
            }
        }

        if (definitions.Patterns[config.AroundTilePattern] is null)
        {
            var name = config.AroundTilePattern.Name;
            yield return new Fault("aroundTilePattern", $"There is no pattern {name}.", Finding.AddOrCorrect(name, definitions.Patterns.Names, "Draw it in patterns.json"));
        }

        if (config.AiTrainingGame.Count == 0)
        {
            yield return new Fault("aiTrainingGame", "It is empty.", "Name the sets of each training battle.");
        }

        // Except also drops repeats, so a missing tier that three entries name is reported once.
        foreach (var name in config.AiPerTier.Select(static entry => entry.Tier.Name).Except(definitions.Tiers.Names))
        {
            yield return new Fault("aiPerTier", $"There is no tier {name}.", Finding.AddOrCorrect(name, definitions.Tiers.Names, "Add it to tiers.json"));
        }

        foreach (var level in Enum.GetValues<Difficulty>().Except(config.Difficulties.Keys))
        {
            yield return new Fault("difficulties", $"{level} has no sets.", "Name one for its hero and one for its hirelings.");
        }

        (string Key, IEnumerable<AiSetup> Setups)[] users =
        [
            ("difficulties", config.Difficulties.Values), ("aiPerTier", config.AiPerTier.Select(static entry => entry.Ai)), ("aiTutorial", [config.AiTutorial]), ("aiAdvice", [config.AiAdvice]),
            ("aiTrainingGame", config.AiTrainingGame),
        ];
        // Each key is compared on its own: a missing set that two keys use gives two faults, one
        // for either place, but only one when a key uses it several times.
        foreach (var (key, setups) in users)
        {
            foreach (var name in setups.SelectMany(static setup => new[] { setup.HeroAi, setup.HirelingAi }).Except(config.AiEntities.Keys))
            {
                yield return new Fault(key, $"There is no set {name}.", Finding.AddOrCorrect(name, config.AiEntities.Keys, "Add it to aiEntities"));
            }
        }

        foreach (var fault in config.AiEntities.SelectMany(static set => FaultsOf(set.Key, [.. set.Value.Behaviours])))
        {
            yield return fault;
        }
    }

    private static IEnumerable<Fault> FaultsOf(string set, List<AiBehaviour> behaviours)
    {
        // Compares the first protection with the last attack or best action, so one that comes
        // later is enough for a fault. Protection, attack gives 0 and 1, a fault; attack,
        // protection gives 1 and 0, none. Without a protection the first index is -1 and the rule
        // does not apply; without an attack the last one is -1, which is never greater.
        if (behaviours.FindIndex(static behaviour => behaviour is ProtectPortalAiBehaviour) is >= 0 and var protection
            && behaviours.FindLastIndex(static behaviour => behaviour is AttackEnemyAiBehaviour or TakeBestActionAiBehaviour) > protection)
        {
            yield return new Fault(set, "The portal's protection comes before the attack, whose outcome it asks for.", "Put the attack first.");
        }

        foreach (var behaviour in behaviours)
        {
            (IReadOnlyList<EEntityType>? Focus, float Percent) settings = behaviour switch
            {
                AttackEnemyAiBehaviour attack => (attack.FocusOn, attack.KillHeroChance),
                CastSpellAiBehaviour cast => (cast.FocusOn, cast.CastLimitation.CastChance),
                CastAbilityAiBehaviour ability => (null, ability.ChanceToUse),
                _ => (null, 0),
            };
            var kind = behaviour.GetType().Name;
            // Only an empty list is a fault. Null does not match the pattern, so behaviours that
            // have no focus pass, as they do below with their chance of 0.
            if (settings.Focus is [])
            {
                yield return new Fault(set, $"The focusOn of its {kind} is empty.", "Name Hero, Hireling or both.");
            }

            if (settings.Percent is < 0 or > 100)
            {
                yield return new Fault(set, $"The chance of its {kind} is {settings.Percent}.", "Keep it from 0 to 100.");
            }

            // This one is a fraction, unlike the chances above: 50 is a valid chance but fails
            // here, where 0.5 passes.
            if (behaviour is CastSpellAiBehaviour { HealingTreshold: < 0 or > 1 })
            {
                yield return new Fault(set, "Its healingTreshold is no fraction.", "Keep it from 0 to 1.");
            }
        }
    }

    /// <summary>What is wrong with the entry of a key.</summary>
    private sealed record Fault(string Key, string Problem, string Remedy);
}
