using Fennow.Engine.Localisation;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Clans;

/// <summary>A <see cref="GuildType"/> as a number, and the term of its name.</summary>
public sealed record GuildTypeDefinition(int TypeId, [property: Term] string LocId);
