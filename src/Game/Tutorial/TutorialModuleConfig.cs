using Fennow.Engine.Localisation;
using Fennow.Game.Content;
using Fennow.Game.Tutorial.Prompts;

namespace Fennow.Game.Tutorial;

/// <summary>What the tutorial needs beside its steps.</summary>
public sealed class TutorialModuleConfig
{
    public AssetPath TutorialStepsConfig { get; init; } = AssetPath.Of("");

    public AssetPath TutorialStepsConfigNoTraining { get; init; } = AssetPath.Of("");

    /// <summary>What a player is called who has not chosen a name yet.</summary>
    [Term]
    public string TrainingPlayerName { get; init; } = "";

    /// <summary>What the bot is called in a training battle.</summary>
    [Term]
    public string TrainingOpponentName { get; init; } = "";

    /// <summary>Leaves out the three training battles.</summary>
    public bool SkipTraining { get; init; }

    public IReadOnlyList<InformationPopupData> InformationPopupDatas { get; init; } = [];

    public InformationPopupData GetInformationPopupDataForType(InformationPopupData.InformationType type) =>
        InformationPopupDatas.First(data => data.Type == type);

    public AssetPath StepsInUse => SkipTraining ? TutorialStepsConfigNoTraining : TutorialStepsConfig;
}
