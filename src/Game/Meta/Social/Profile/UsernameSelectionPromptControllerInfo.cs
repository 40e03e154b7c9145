using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Social.Profile;

/// <param name="ConfirmClickCallback">Gets the name once the services have accepted it, before the prompt closes.</param>
public sealed record UsernameSelectionPromptControllerInfo(Action<string> ConfirmClickCallback) : IScreenControllerInfo;
