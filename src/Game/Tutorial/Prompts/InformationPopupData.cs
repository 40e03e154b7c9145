using Fennow.Game.Content;

namespace Fennow.Game.Tutorial.Prompts;

/// <summary>The pictured pages before one of the training battles.</summary>
public sealed class InformationPopupData
{
    public enum InformationType
    {
        FIRST_BATTLE = 0,
        SECOND_BATTLE = 1,
        THIRD_BATTLE = 2,
    }

    public required InformationType Type { get; init; }

    /// <summary>A template for each page, in their order.</summary>
    public required IReadOnlyList<AssetPath> Contents { get; init; }
}
