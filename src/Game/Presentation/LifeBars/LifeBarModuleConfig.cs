using System.Numerics;
using Fennow.Game.Content;

namespace Fennow.Game.Presentation.LifeBars;

/// <param name="LifebarScale">Of a selected bar.</param>
public sealed record LifeBarModuleConfig(AssetPath LifeBarPrefab, Vector3 LifebarScale);
