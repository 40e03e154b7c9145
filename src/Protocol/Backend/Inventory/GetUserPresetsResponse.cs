/*
 * Wraps a player's presets, in the same records that SaveUserPresetsRequest carries.
 */
namespace Fennow.Protocol.Backend.Inventory;

public sealed class GetUserPresetsResponse
{
    public PresetDto[] presets = [];
}
