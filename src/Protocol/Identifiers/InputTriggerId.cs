using System.Globalization;

namespace Fennow.Protocol.Identifiers;

/// <summary>A board input trigger, by the instance number of its scene object.</summary>
public sealed record InputTriggerId(int InstanceId)
{
    /// <summary>For maps keyed by triggers; absent keys count as equal.</summary>
    public static IEqualityComparer<InputTriggerId?> InstanceIdComparer => EqualityComparer<InputTriggerId?>.Default;

    public static implicit operator int(InputTriggerId trigger) => trigger.InstanceId;

    public override int GetHashCode() => InstanceId;

    public bool Equals(InputTriggerId? other) => other?.InstanceId == InstanceId;

    public override string ToString() => InstanceId.ToString(CultureInfo.InvariantCulture);
}
