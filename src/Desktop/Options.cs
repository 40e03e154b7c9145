/*
 * Reads the command line into an immutable record. Read goes through the words once and replaces
 * its options by a changed copy at each step; flags are handled there, while With checks every
 * option that takes a value. The first word that is refused ends the reading with a complaint.
 * ReadAddress, ReadSize and ReadSide return null for text they do not accept, which With turns
 * into that complaint.
 */
using System.Globalization;
using Fennow.Engine.Assets;
using Fennow.Engine.Localisation;
using Fennow.Game.Core;
using Fennow.Game.Samples;
using Fennow.Game.Samples.Matches;

namespace Fennow.Desktop;

/// <summary>What the command line asks for.</summary>
internal sealed record Options
{
    private const int SmallestSide = 64;
    private const int LargestSide = 8192;

    /// <summary>Where a friend's host answers unless they say otherwise.</summary>
    private const int HostPort = 24710;

    public static string Help
    {
        get
        {
            using var file = new StreamReader(typeof(Options).Assembly.GetManifestResourceStream("help.txt")!);
            var text = file.ReadToEnd();
            // Without samples the help ends where this option starts, so help.txt must contain
            // exactly this text, and options that are always there must stand before it.
            return HasSamples ? text : text[..text.IndexOf("  --screen NAME", StringComparison.Ordinal)];
        }
    }

    /// <summary>A game that was handed on comes without what its authors wrote, which the samples read.</summary>
    private static bool HasSamples => Installation.Device.IsDevelopment;

    /// <summary>
    /// Evaluated only when enumerated, and anew each time.
    /// </summary>
    private static IEnumerable<string> ScreenNames => SampleScreens.Names.Append(Exhibition.Name).Concat(ManagedScreenSamples.Names);

    public bool ShowsHelp { get; init; }

    public string Profile { get; init; } = StartUp.Profile.DefaultName;

    /// <summary>
    /// Null, here and in the other options that allow it, means that the command line did not ask
    /// for it.
    /// </summary>
    public Uri? Server { get; init; }

    public string? Language { get; init; }

    public (int Width, int Height)? Size { get; init; }

    public string? Screen { get; init; }

    public string? Screenshot { get; init; }

    public double Wait { get; init; } = 1;

    public bool IsHeadless { get; init; }

    public bool HasDeveloperTools { get; init; }

    public bool IsTimed { get; init; }

    /// <summary>Whether frames follow each other as fast as they can. Only tests ask for that.</summary>
    public bool IsHurried { get; init; }

    /// <returns>Null when the words cannot be read; the complaint then says what to write.</returns>
    public static Options? Read(string[] words, out string complaint)
    {
        var options = new Options();
        complaint = "";
        for (var i = 0; i < words.Length; i++)
        {
            // An option with a value also takes the next word by moving i on: in "--size 540x960
            // --dev" the next round starts at "--dev". A value missing at the end is read as
            // empty. If an option is repeated, the last one counts.
            var name = words[i];
            (Options? Options, string Complaint) step = name switch
            {
                "--help" or "-h" => (options with { ShowsHelp = true }, ""),
                "--headless" => (options with { IsHeadless = true }, ""),
                "--dev" => (options with { HasDeveloperTools = true }, ""),
                "--timed" => (options with { IsTimed = true }, ""),
                _ => options.With(name, words.ElementAtOrDefault(++i) ?? ""),
            };
            // Only the missing options mark a failure, as With fills in the complaint even when it
            // succeeds.
            if (step.Options is null)
            {
                complaint = step.Complaint;
                return null;
            }

            options = step.Options;
        }

        return options;
    }

    /// <summary>
    /// Each arm pairs a changed copy, or null, with the complaint for that case. The seconds of
    /// --wait allow a decimal point but neither sign nor exponent, in any culture: 1.5 is read,
    /// while 1,5 and -1 are refused.
    /// </summary>
    private (Options? Options, string Complaint) With(string name, string value) => name switch
    {
        // It becomes the name of a folder.
        "--profile" => (value.Length > 0 && value.All(static letter => char.IsLetterOrDigit(letter) || letter is '-' or '_') ? this with { Profile = value } : null,
            "A profile's name has letters, digits, - and _."),
        "--server" => (ReadAddress(value) is { } address ? this with { Server = address } : null,
            "Write the server's address as its host prints it."),
        "--language" => (Texts.Languages.Contains(value) ? this with { Language = value } : null,
            $"The languages are {string.Join(", ", Texts.Languages)}."),
        "--size" => (ReadSize(value) is { } size ? this with { Size = size } : null,
            $"Write the size like 540x960, each side from {SmallestSide} to {LargestSide}."),
        "--screen" when !HasSamples => (null, "This game came without its sample screens."),
        // Listing all screens reads their configuration, for which a sample's first frame must not wait.
        "--screen" => SampleScreens.Names.Contains(value) || ScreenNames.Contains(value)
            ? (this with { Screen = value }, "")
            : (null, Finding.Nearest(value, ScreenNames) is { } nearest
                ? $"There is no screen {value}. Write {nearest}."
                : $"The screens are {string.Join(", ", ScreenNames)}."),
        "--screenshot" => (value.Length > 0 ? this with { Screenshot = value } : null,
            "Name the file for the screenshot."),
        "--wait" => (double.TryParse(value, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var seconds) ? this with { Wait = seconds } : null,
            "Write the seconds to wait as a number."),
        _ => (null, $"There is no option {name}."),
    };

    private static Uri? ReadAddress(string text)
    {
        var isBare = !text.Contains("://", StringComparison.Ordinal);
        if (!Uri.TryCreate(isBare ? $"http://{text}" : text, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
        {
            return null;
        }

        // A scheme that has no port of its own tells whether one is written.
        return isBare && new Uri($"host://{text}").Port < 0 ? new UriBuilder(address) { Port = HostPort }.Uri : address;
    }

    /// <summary>
    /// There must be exactly two parts around a small x, so "540", "540X960" and "540x960x2" all
    /// give null.
    /// </summary>
    private static (int, int)? ReadSize(string text) =>
        text.Split('x') is [var across, var down] && ReadSide(across) is { } width && ReadSide(down) is { } height ? (width, height) : null;

    /// <summary>
    /// Both limits are included: 64 and 8192 pass, 63 does not. A number too large for an int fails
    /// to parse and gives null as well.
    /// </summary>
    private static int? ReadSide(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var side) && side is >= SmallestSide and <= LargestSide ? side : null;
}
