using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects.Visual;

/// <summary>Shows a visual effect on the owner.</summary>
public sealed class VfxStatusEffectData : BaseStatusEffectData
{
    public VfxId VfxId { get; init; } = VfxId.Invalid;

    public EvfxStatusEffectEvent VfxStatusEvent { get; init; }

    public VfxArguments VfxArguments { get; init; } = new();

    /// <summary>The part of the owner that carries the effect.</summary>
    public string ParentName { get; init; } = "";

    /// <summary>Stays on the owner's tile.</summary>
    public bool ParentToGrid { get; init; }

    public bool FollowTarget { get; init; }

    public VfxTrigger? CustomTrigger { get; init; }

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new VfxStatusEffect(this, status);
}
