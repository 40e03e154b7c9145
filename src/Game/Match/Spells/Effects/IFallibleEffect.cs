using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>An effect for whose sake a spell is cast, and that can come to nothing. The player is told so while aiming.</summary>
public interface IFallibleEffect
{
    /// <summary>Why it would do nothing for this target; none if it would.</summary>
    EShortfall FindShortfall(EntityId casterId, SpellTarget target, IReadOnlyList<SpellTarget> allTargets);
}
