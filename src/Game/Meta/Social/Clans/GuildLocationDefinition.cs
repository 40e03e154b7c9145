using Fennow.Engine.Localisation;

namespace Fennow.Game.Meta.Social.Clans;

/// <summary>Where a clan is at home: the services' number, and the term of its name.</summary>
public sealed record GuildLocationDefinition(int LocationId, [property: Term] string LocId);
