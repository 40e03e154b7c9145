using Fennow.Game.Core.Modules;

namespace Fennow.Toolkit.Modules;

/// <summary>For callers that have no node class of their own.</summary>
public sealed record DependencyNode(string Id, string[] Depedencies, float Weight) : IDependencyNode;
