namespace Fennow.Game.Match.Status.Effects;

/// <summary>Changes the damage that the owner takes.</summary>
public sealed class ModifyDamageReceivedStatusEffectData : BaseStatusEffectData
{
    /// <summary>Below 0 for less damage.</summary>
    public int Percentage { get; init; }
}
