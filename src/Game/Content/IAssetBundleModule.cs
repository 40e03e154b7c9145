using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Content;

/// <summary>The module through which all others get their content. It is there before any of them.</summary>
public interface IAssetBundleModule : Bundles.IAssetBundleModule, IBaseModule
{
    /// <summary>Nothing when it is initialised already.</summary>
    new FrameTask? Initialize();
}
