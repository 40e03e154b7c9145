using Fennow.Engine;

namespace Fennow.Game.Backend.Pushes;

/// <summary>Remembers the numbers of the last messages for two minutes, to tell a repeat from a new one.</summary>
internal sealed class MessageBuffer(IClock clock)
{
    private const int Length = 20;
    private const long Ttl = 120_000;

    private readonly (long Epoch, long MessageId)[] slots = new (long, long)[Length];

    /// <summary>True when the message is new.</summary>
    public bool Push(long messageId)
    {
        ref var slot = ref slots[Math.Abs(messageId % Length)];
        if (slot.MessageId == messageId && clock.Epoch - slot.Epoch <= Ttl)
        {
            return false;
        }

        slot = (clock.Epoch, messageId);
        return true;
    }
}
