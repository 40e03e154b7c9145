using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Campaign.Map;

/// <summary>The painted land of one chapter, with a node for each of its stages.</summary>
public sealed class CampaignMap : InterfaceComponent
{
    /// <summary>Tells the index of the node.</summary>
    public event Action<int>? OnOpenStage;

    public List<StageNode> Nodes { get; } = [];

    public int NumberOfStages => Nodes.Count;

    /// <param name="stages">The chapter's, in the order of the nodes.</param>
    public void Init(IReadOnlyList<CampaignStageDto> stages, CampaignStageDto playerStage)
    {
        var heroes = GameEngine.Module<IHeroModule>();
        foreach (var (index, (node, stage)) in Nodes.Zip(stages).Index())
        {
            var prize = stage.HeroToWin() is { IsValid: true } hero ? heroes.Heroes[hero].HeroDefinition.PortraitHighRes : TextureId.Invalid;
            node.Show(stage.StageNumber, stage.StageNumber - playerStage.StageNumber, heroes.EquippedHero.HeroDefinition.PortraitHighRes, prize);
            node.Clicked += () => OnOpenStage?.Invoke(index);
        }
    }

    /// <summary>The node's button, for the tutorial to point at.</summary>
    public RectTransform GetStageNodeAnchor(int index)
    {
        if (index < 0 || index >= NumberOfStages)
        {
            Platform.Log.Error($"Node {index} does not exist in CampaignMap!\n");
        }

        return Nodes[Math.Clamp(index, 0, NumberOfStages - 1)].Button.Area;
    }

    /// <summary>From the map's left edge.</summary>
    public float NodePosition(int stageIndex) => Nodes[stageIndex].Area.AnchoredPosition.X;
}
