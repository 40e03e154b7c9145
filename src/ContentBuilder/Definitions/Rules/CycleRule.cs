/*
 * Searches for rings by walking depth first from each spell and status to whatever its parts lead
 * to. Follow keeps the ids between the start and the current one in way, and a step to an id that
 * is still there closes a ring. All starts share one instance, so seen spares them what an earlier
 * start has walked.
 */
using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.Engine.Assets;
using Fennow.Game.Match.Entities.Traps;
using Fennow.Game.Match.Spells.Effects.Board;
using Fennow.Game.Match.Spells.Effects.Statuses;
using Fennow.Game.Match.Status.Effects.Events;
using Fennow.Game.Match.Status.Effects.Modifiers;
using Fennow.Protocol.Identifiers;

namespace Fennow.ContentBuilder.Definitions.Rules;

/// <summary>No spell or status leads back to itself through what it casts, applies or lays: describing it would never end.</summary>
internal sealed class CycleRule(DefinitionSet set)
{
    private readonly HashSet<IIdentifier> seen = [];
    private readonly List<IIdentifier> way = [];
    private readonly List<Finding> findings = [];

    public static IEnumerable<Finding> Check(DefinitionSet set)
    {
        var rule = new CycleRule(set);
        // Traps are no starting points; they are walked when an effect creates them.
        List<IIdentifier> all = [.. set.Spells.Names.Select(name => new SpellId(name)), .. set.Statuses.Names.Select(name => new StatusDataId(name))];
        all.ForEach(rule.Follow);
        return rule.findings;
    }

    /// <summary>
    /// An id without a definition has no parts, so the walk just ends there and nothing is
    /// reported.
    /// </summary>
    private static List<Part> PartsOf<T>(Table<T> table, IIdentifier id)
        where T : class => table.Find(id.Name) is { } definition ? Part.In([definition]) : [];

    /// <summary>A status that only listens for another one, or removes it, does not lead to it.</summary>
    private static IEnumerable<IIdentifier> LeadsTo(object part) => part switch
    {
        SpellId spell => [spell],
        CreateEntityEffectData create => [create.ToCreateId],
        ApplyStatusEffectData apply => [apply.StatusId],
        ApplyStatusOnUnitSpawnData apply => [apply.StatusId],
        BackdraftStatusEffectData apply => [apply.StatusToApplyOnFirstMeleeHit],
        EventStatusEffectData { Effect: EEventStatusEffect.ApplyStatusOnSelf or EEventStatusEffect.ApplyStatusOnTarget } apply => [apply.StatusId],
        OnStatusEffectData { Effect: EOnStatusEffectEvent.ApplyStatusOnSelf } apply => [apply.StatusId],
        _ => [],
    };

    private void Follow(IIdentifier id)
    {
        if (!seen.Add(id))
        {
            return;
        }

        way.Add(id);
        // Of the entities only traps are followed; any other ends the walk.
        var parts = id switch
        {
            SpellId => PartsOf(set.Spells, id),
            StatusDataId => PartsOf(set.Statuses, id),
            _ => set.Entities[id] is TrapDefinition ? PartsOf(set.Entities, id) : [],
        };
        foreach (var (part, next) in parts.SelectMany(part => LeadsTo(part.Value), (part, next) => (part, next)))
        {
            // Has to be tested before Follow, which returns at once for an id already seen. With
            // A, B and C on the way and C leading to B, start is 1 and the ring reads B > C > B.
            if (way.IndexOf(next) is >= 0 and var start)
            {
                var ring = string.Join(" > ", way.Skip(start).Append(next).Select(step => step.Name));
                findings.Add(part.Fault($"This leads back to itself: {ring}.", "Break the ring."));
            }

            Follow(next);
        }

        // Without this, an id reached over two branches would pass for a ring: A leads to B and to
        // C, and C leads to B as well.
        way.RemoveAt(way.Count - 1);
    }
}
