namespace Fennow.Server.Settings;

/// <summary>The services cannot start with these files; the message names the entry.</summary>
public sealed class SettingsException(string message) : Exception(message);
