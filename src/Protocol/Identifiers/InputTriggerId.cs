using System.Globalization;

namespace Fennow.Protocol.Identifiers;

/// <summary>A board input trigger, by the instance number of its scene object.</summary>
public sealed record InputTriggerId(int InstanceId)
{
    /// <summary>For maps keyed by triggers.</summary>
    public static IEqualityComparer<InputTriggerId?> InstanceIdEqualityComparer { get; } = new InstanceIdComparer();

    public static implicit operator int(InputTriggerId trigger) => trigger.InstanceId;

    public override int GetHashCode() => InstanceId;

    public bool Equals(InputTriggerId? other) => other?.InstanceId == InstanceId;

    public override string ToString() => InstanceId.ToString(CultureInfo.InvariantCulture);

    /// <summary>Two absent triggers are equal, but none of them can be a key.</summary>
    private sealed class InstanceIdComparer : IEqualityComparer<InputTriggerId?>
    {
        public bool Equals(InputTriggerId? x, InputTriggerId? y) => x == y;

        public int GetHashCode(InputTriggerId? obj) => obj?.InstanceId ?? throw new ArgumentNullException(nameof(obj));
    }
}
