/*
 * Groups campaign stages under a chapter number, which each stageId also encodes.
 */
namespace Fennow.Protocol.Backend.Progression;

public sealed class CampaignChapterStagesDto
{
    public int chapterNumber;
    public CampaignStageDto[] stages = [];
}
