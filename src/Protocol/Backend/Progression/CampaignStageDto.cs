namespace Fennow.Protocol.Backend.Progression;

/// <summary>One match of the campaign.</summary>
public sealed class CampaignStageDto
{
    /// <summary>A thousand for each chapter, and the stage's number, which runs on over the chapters.</summary>
    public int stageId;
    public string heroDefinition = "";
    public string chestReward = "";

    /// <summary>The hero that the stage unlocks, if any.</summary>
    public string? unlockHeroDefinition;

    /// <summary>Told with the player's own stage: it is the last one, has been won, and stays the player's.</summary>
    public bool hasFinishedCampaign;

    /// <summary>Told with the last stage once it has been won: today's chest is gone, the next one comes tomorrow.</summary>
    public bool hasGivenChestToday;

    public ChestSubtype ChestSubType => MemberNamed.Of<ChestSubtype>(chestReward);

    public int StageNumber => stageId % 1000;

    public int ChapterNumber => stageId / 1000 % 1000;
}
