using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Campaign.Map;

/// <summary>One stage on a map: won, the player's own, or locked.</summary>
public sealed class StageNode : InterfaceComponent
{
    public event Action? Clicked;

    public required Button Button { get; set; }

    public required SceneObject Locked { get; set; }

    public required SceneObject Unlocked { get; set; }

    public required SceneObject Current { get; set; }

    public required Text NumberTxt { get; set; }

    public required TextureItem PlayerFigure { get; set; }

    public required SceneObject Prize { get; set; }

    public required TextureItem PrizeFigure { get; set; }

    /// <param name="stagesAhead">How far it lies beyond the player's own stage; below 0 for one that is won.</param>
    /// <param name="player">Stands at the player's own stage.</param>
    /// <param name="prize">The hero who waits here to be won, if any.</param>
    public void Show(int number, int stagesAhead, TextureId player, TextureId prize)
    {
        NumberTxt.Value = $"{number}";
        Locked.SetActive(stagesAhead > 0);
        Current.SetActive(stagesAhead == 0);
        Unlocked.SetActive(stagesAhead < 0);
        Button.Interactable = stagesAhead <= 0;
        PlayerFigure.UpdateTexture(stagesAhead == 0 ? player : TextureId.Invalid);
        Prize.SetActive(prize.IsValid);
        PrizeFigure.UpdateTexture(prize);
    }

    public void OnNodeClick() => Clicked?.Invoke();
}
