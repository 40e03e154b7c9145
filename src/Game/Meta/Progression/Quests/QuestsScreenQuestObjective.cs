/*
 * Shows one objective with its progress and a chest that is either still to be claimed or claimed.
 * Show fills in everything and resets the chest to unclaimed, so SetClaimed(true) has to come
 * after it.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Quests;

/// <summary>A goal beyond the quests and the chest for reaching it: <c>screens/quests/Objective</c>.</summary>
public sealed class QuestsScreenQuestObjective : Component
{
    public required Text DescriptionTxt { get; set; }

    public required Text ProgressTxt { get; set; }

    public required Bar ProgressBar { get; set; }

    public required SceneObject UnclaimChestObject { get; set; }

    public required SceneObject ClaimChestObject { get; set; }

    public List<TextureItem> ChestImages { get; } = [];

    /// <param name="description">A term, or the words themselves.</param>
    public void Show(string description, int currentProgress, int totalProgress, TextureId chestTextureId)
    {
        DescriptionTxt.Term = description;
        ProgressTxt.Write($"{currentProgress:n0} / {totalProgress:n0}");
        // The cast keeps the fraction: 3 of 4 gives 0.75, where whole numbers would give 0. A
        // total below 1 gives an empty bar instead of a division by zero.
        ProgressBar.Value = totalProgress < 1 ? 0 : (float)currentProgress / totalProgress;
        ChestImages.ForEach(image => image.UpdateTextureIfValid(chestTextureId));
        SetClaimed(false);
    }

    public void SetClaimed(bool isClaimed)
    {
        ClaimChestObject.SetActive(isClaimed);
        UnclaimChestObject.SetActive(!isClaimed);
    }
}
