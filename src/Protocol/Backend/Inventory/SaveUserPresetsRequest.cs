/*
 * Carries presets to store, each with its own index and selected flag.
 */
namespace Fennow.Protocol.Backend.Inventory;

public sealed class SaveUserPresetsRequest
{
    public PresetDto[] presets = [];
}
