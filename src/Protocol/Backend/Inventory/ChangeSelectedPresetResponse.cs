/*
 * Reports by one flag whether the change succeeded, false unless set.
 */
namespace Fennow.Protocol.Backend.Inventory;

public sealed class ChangeSelectedPresetResponse
{
    public bool success;
}
