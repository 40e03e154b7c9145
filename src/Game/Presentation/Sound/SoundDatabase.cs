using Fennow.Game.Content;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sound;

/// <summary>Where the sound module finds its database.</summary>
public sealed record SoundModuleConfig(AssetPath SoundDatabase);

/// <summary>All banks of sounds. The content builder writes it, with the banks and items, from what it has rendered.</summary>
public sealed record SoundDatabase(BankEntry[] Banks);

/// <summary>Where a bank lies.</summary>
public sealed record BankEntry(SoundBankId Id, AssetPath Path);

/// <summary>Sounds that belong together.</summary>
public sealed record SoundBank(SoundBankId BankId, SoundEntry[] Sounds);

/// <summary>Where the item of a sound lies.</summary>
public sealed record SoundEntry(SoundId Id, AssetPath SoundPath);
