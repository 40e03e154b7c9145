using Fennow.Game.Content;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Effects;

/// <summary>Where the list of the visual effects lies, and which of them every match shows again and again.</summary>
public sealed record VfxModuleConfig(AssetPath VfxDatabase, IReadOnlyList<VfxId> Frequent);

/// <summary>All visual effects. The content builder writes it from the files in <c>content/effects</c>.</summary>
public sealed record VfxDatabase(IReadOnlyList<VfxData> Vfxdatas);

/// <summary>One visual effect and its template.</summary>
public sealed record VfxData(VfxId VfxId, AssetPath VfxAsset);
