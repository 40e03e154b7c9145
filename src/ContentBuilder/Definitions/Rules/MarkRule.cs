/*
 * Pairs each wait for an animation mark with the animation that the same spell last started on the
 * same side, caster or target, and then looks for a figure that would not send the mark. Waits
 * walks the effects of one spell and gives the pairs; Check tests them against the state machines
 * of the figures through Sends. It needs the figure library besides the definitions, and
 * DefinitionRules.Check does not call it.
 */
using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.Engine.Animation;
using Fennow.Engine.Assets;
using Fennow.Engine.World;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Effects.Show;
using Fennow.Protocol.Identifiers;

namespace Fennow.ContentBuilder.Definitions.Rules;

/// <summary>A spell waits only for marks of an animation that it has started, and that the figure of every unit sends.</summary>
internal static class MarkRule
{
    /// <summary>
    /// A wait gives at most one finding, naming the first figure that stays silent, so another
    /// figure may turn up after that one is mended.
    /// </summary>
    public static IEnumerable<Finding> Check(DefinitionSet set, FigureLibrary figures)
    {
        // Figures come from skins and from entities that are characters. Other entities, empty
        // prefabs and names that the library does not find turn into null and are dropped by
        // OfType, so they raise no finding here.
        var units = set.Skins.Select(skin => skin.Value.Prefab)
            .Concat(set.Entities.Select(piece => (piece.Value as CharacterDefinition)?.ObjectPrefab))
            .Select(prefab => prefab is null ? null : figures.Find(prefab.AssetName))
            .OfType<FigureModel>()
            .ToList();
        // An invalid animation is sent by no figure, so the first unit always counts as silent and
        // the second message is chosen. Without any figures nothing is reported.
        return
            from wait in set.Spells.SelectMany(Waits).Distinct()
            let silent = units.Find(unit => !Sends(unit.Machine, wait.Animation, wait.Mark))
            where silent is not null
            select wait.Animation.IsValid
                ? wait.Origin.Fault(
                    $"{wait.Animation.Name} of {silent.Id} has no mark \"{wait.Mark}\".",
                    "Wait for another mark, or add this one to the clip.")
                : wait.Origin.Fault("The spell waits for a mark without having started an animation.", "Play one of the same unit before.");
    }

    /// <summary>
    /// Keeps one running animation for each side while it goes through the effects, so their order
    /// decides which one a wait belongs to.
    /// </summary>
    private static IEnumerable<Wait> Waits(Defined<SpellDefinition> spell)
    {
        // By whether it is the target's or the caster's.
        Dictionary<bool, PlayAnimationEffectData> playing = [];
        // False sorts before true, so the direct entries of BaseSpellEffects come first and the
        // rest follows. The sort is stable and keeps the written order within both groups, which
        // the pairing relies on.
        foreach (var part in Part.In([spell]).OrderBy(part => part.Property?.Name != nameof(SpellDefinition.BaseSpellEffects)))
        {
            if (part.Value is PlayAnimationEffectData play)
            {
                // A later animation replaces the earlier one of its side. Any target other than
                // Target counts as the caster's.
                playing[play.EffectTarget == EEffectTarget.Target] = play;
            }
            else if (part.Value is WaitForAnimationEventEffectData wait)
            {
                // Null when nothing was played on this side yet; the wait then carries the invalid
                // id, by which Check tells this case.
                var started = playing.GetValueOrDefault(wait.EffectTarget == EEffectTarget.Target);
                yield return new Wait(started?.AnimId ?? AnimId.Invalid, wait.EventName, part.Node.Origin);
                // The alternate animation has to send the mark too, so it becomes a wait of its
                // own at the same place.
                if (started is { AlternateRangedAnimId.IsValid: true })
                {
                    yield return new Wait(started.AlternateRangedAnimId, wait.EventName, part.Node.Origin);
                }
            }
        }
    }

    /// <summary>
    /// Follows the transition that the animation's name triggers, or else takes the fallback state,
    /// so an animation without a transition is judged by the marks of the fallback. Only calls
    /// without a method count as marks. A missing machine or state sends nothing.
    /// </summary>
    private static bool Sends(StateMachine? machine, AnimId animation, string mark) =>
        animation.IsValid
        && machine?.Find(machine.Transitions.Find(transition => transition.Trigger == animation.Name)?.To ?? machine.Fallback) is { } state
        && state.Calls.Exists(call => call.Method is null && call.Text == mark);

    /// <summary>A mark that is waited for, and the animation that plays meanwhile.</summary>
    private sealed record Wait(AnimId Animation, string Mark, Origin Origin);
}
