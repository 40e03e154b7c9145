using Fennow.Engine.UI;

namespace Fennow.Game.UI.Match.Hud.Buttons;

/// <summary>One of the two players: the hero's portrait, which can be pressed, and name, clan and mana beside it.</summary>
public sealed class HudScreenPlayer : PlayerPanel
{
    public required HudButton Portrait { get; set; }

    public required Text ManaNumberTxt { get; set; }

    public void UpdateMana(int mana) => ManaNumberTxt.Value = $"{mana}";
}
