/*
 * Answers a save of presets with a flag alone, which starts as false.
 */
namespace Fennow.Protocol.Backend.Inventory;

public sealed class SaveUserPresetsResponse
{
    public bool success;
}
