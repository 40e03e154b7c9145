using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.UI.Framework.Loading;

/// <summary>Makes the text beside it show the next tip whenever it appears.</summary>
public sealed class LoadingTip : Component
{
    protected override void OnEnabled() => Get<Text>()?.Value = GameEngine.Module<ILoadingTipsModule>().GetNextRandomTip();
}
