/*
 * Wraps skins, each tied to a hero and to day or night.
 */
namespace Fennow.Protocol.Backend.Inventory;

public sealed class GetSkinResponse
{
    public SkinDto[] skins = [];
}
