using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression;

/// <summary>The player's way through the campaign.</summary>
public interface ICampaignModule
{
    /// <summary>The stage that is being played.</summary>
    CampaignStageDto CurrentCampaignStage { get; }
}
