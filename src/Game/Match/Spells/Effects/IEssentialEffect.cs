using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>An effect for whose sake a spell is cast: where it would come to nothing, the spell is refused and not wasted.</summary>
internal interface IEssentialEffect
{
    /// <summary>Why it would do nothing for this target; none if it would, or if the spell is worth its cast all the same.</summary>
    EUserActionError GetRefusal(EntityId casterId, SpellTarget target, IReadOnlyList<SpellTarget> allTargets);
}
