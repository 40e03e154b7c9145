using Fennow.Engine.Objects;
using Fennow.Game.Content.Textures;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Skins;

/// <summary>The tile of one skin, with a tick when it is worn and a padlock when it is not owned.</summary>
public sealed class DeckBuildingSkinSelection : Component
{
    private Action? selected;

    public required TextureItem SkinImage { get; set; }

    public required SceneObject SelectionFrame { get; set; }

    public required SceneObject LockedMark { get; set; }

    public required SceneObject EquippedMark { get; set; }

    public void Set(DeckBuildingSkinSelectionVisualData data, bool isOn, Action onSelected)
    {
        selected = onSelected;
        SkinImage.UpdateTextureIfValid(data.Skin.SquareIcon);
        SelectionFrame.SetActive(isOn);
        LockedMark.SetActive(data.State == ESkinState.Locked);
        EquippedMark.SetActive(data.State == ESkinState.Equipped);
    }

    public void OnPressed() => selected?.Invoke();
}
