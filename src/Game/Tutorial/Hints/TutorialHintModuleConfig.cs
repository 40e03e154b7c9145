using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tutorial.Hints;

/// <summary>The hints of the training battles.</summary>
public sealed class TutorialHintModuleConfig
{
    /// <summary>Of equal priorities the earlier one is shown.</summary>
    public required IReadOnlyList<BaseTutorialHint> TutorialHint { get; init; }

    /// <summary>In seconds.</summary>
    public required int HintDisplayTime { get; init; }

    public required TierId TierWithHints { get; init; }

    /// <summary>The collectible whose coming is <see cref="ETutorialHintEvent.FragmentSpawn"/>.</summary>
    public required EntityDefinitionId GemId { get; init; }
}
