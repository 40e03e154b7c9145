namespace Fennow.Server.Hosting;

/// <summary>Reads the name of an enumeration's member that a client has sent, or a file of settings holds.</summary>
internal static class EnumName
{
    /// <summary>Unlike the standard reading this takes no numbers and no lists of names.</summary>
    public static bool TryRead<T>(string? name, out T member)
        where T : struct, Enum => Enum.TryParse(name, out member) && Enum.GetName(member) == name;
}
