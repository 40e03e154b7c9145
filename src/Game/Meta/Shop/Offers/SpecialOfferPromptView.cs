/*
 * Instantiates an offer's banner under ContentContainer and returns it for the controller to fill;
 * a press on close reaches the controller only as an event.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Shop.Offers;

/// <summary>The frame around one offer's banner.</summary>
public sealed class SpecialOfferPromptView : ScreenView
{
    public event Action? CloseButtonClicked;

    public required SceneObject ContentContainer { get; set; }

    public OfferVisualData AddContent(Template content) => content.Instantiate<OfferVisualData>(Platform, ContentContainer);

    public void OnClose() => CloseButtonClicked?.Invoke();
}
