namespace Fennow.Game.Core.Modules;

/// <summary>For callers that have no node class of their own.</summary>
public sealed record DependencyNode(string Id, string[] Depedencies, float Weight) : IDependencyNode;
