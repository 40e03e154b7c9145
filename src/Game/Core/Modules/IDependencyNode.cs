namespace Fennow.Game.Core.Modules;

/// <summary>Something that can only begin after others have.</summary>
public interface IDependencyNode
{
    string Id { get; }

    /// <summary>The ids of the nodes that come before this one.</summary>
    string[] Depedencies { get; }

    /// <summary>The fraction of a start-up group that this node takes: a group holds less than 1.</summary>
    float Weight { get; }
}
