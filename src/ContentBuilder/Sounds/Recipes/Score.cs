namespace Fennow.ContentBuilder.Sounds.Recipes;

/// <summary>A score. Its versions share tempo, form and chords, so that they can be faded into each other at any moment.</summary>
internal sealed record Score(string Id, double Tempo, Dictionary<string, string> Chords, string Form, Dictionary<string, Arrangement> Versions,
    string About = "", int Beats = 4, double Swing = 0, bool Loop = true, double Loudness = -23);

/// <summary>One version of a score: who plays what, and in which room.</summary>
internal sealed record Arrangement(string Feel, List<Track> Tracks, ReverbSettings Room);

/// <summary>What one instrument plays in each part of a score.</summary>
internal sealed record Track(string Instrument, Dictionary<string, string> Parts, double Gain = 0, double Pan = 0, double Room = 1,
    string From = "c3", bool Close = false, double Strum = 0);
