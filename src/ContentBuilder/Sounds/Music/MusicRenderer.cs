/*
 * Turns one arrangement of a score into an Ogg file and the Clip that describes it. Play works
 * track by track: Events reads the step patterns and yields timed notes, whose numbers Pitch
 * finds; Note synthesizes each distinct one; and copies of these are laid into a line that goes to
 * both a dry and a wet bus. Reverb joins the two. The result is folded or trimmed before it is
 * levelled and saved, because both change what is measured.
 */
using System.Globalization;
using Fennow.ContentBuilder.Building;
using Fennow.ContentBuilder.Sounds.Files;
using Fennow.ContentBuilder.Sounds.Mixing;
using Fennow.ContentBuilder.Sounds.Recipes;
using Fennow.ContentBuilder.Sounds.Synthesis;

namespace Fennow.ContentBuilder.Sounds.Music;

/// <summary>Plays scores. The notes of a track are made once for each pitch and length and then placed.</summary>
internal sealed class MusicRenderer(Dictionary<string, Instrument> instruments)
{
    /// <summary>A note as it is played.</summary>
    private sealed record Event(double Start, int Note, double Held, double Gain, int Take);

    public Instrument Instrument(string name) => instruments[name];

    public Clip Play(string id, Score score, Arrangement version, StepOutput output)
    {
        using var dry = new Bus();
        using var wet = new Bus();
        var bars = score.Form.Split(' ').Sum(section => score.Chords[section].Split('|').Length);
        foreach (var (number, track) in version.Tracks.Index())
        {
            var instrument = Instrument(track.Instrument);
            // Listed at once, because running through Events again would draw further numbers from
            // the same random and give other notes.
            var events = Events(score, track, instrument, new SoundRandom(id, number)).ToList();
            var notes = events.DistinctBy(e => (e.Note, e.Held, e.Take)).AsParallel()
                .ToDictionary(e => (e.Note, e.Held, e.Take), e => Note(instrument, e));
            using var line = new Bus();
            foreach (var e in events)
            {
                line.Add(notes[(e.Note, e.Held, e.Take)], e.Start, e.Gain, 0);
            }

            dry.Add(line, 0, track.Gain, track.Pan);
            wet.Add(line, 0, track.Gain + Signal.Decibels(track.Room), track.Pan);
            foreach (var note in notes.Values)
            {
                note.Dispose();
            }
        }
        using var sound = Reverb.Apply(dry, wet, version.Room);
        // What still rings at the end belongs to the beginning: the loop has no seam.
        if (score.Loop)
        {
            sound.Fold(bars * score.Beats * 60 / score.Tempo);
        }
        else
        {
            sound.Trim();
        }

        var loudness = Levels.Set(sound, score.Loudness, Levels.Overall);
        var name = $"music/{id}.ogg";
        VorbisFile.Save(sound, output.File(name));
        return new Clip(id, "Music", [new(name, (float)sound.Seconds)], score.Loop, 0, loudness, sound.Peak, version.Feel);
    }

    private static Bus Note(Instrument instrument, Event e)
    {
        var bus = new Bus();
        foreach (var (number, layer) in instrument.Layers.Index())
        {
            // Seeds differ for each note, take and layer as long as there are no more than eight
            // takes and eight layers: note 60, take 1, layer 2 gives 3850.
            Synth.Play(bus, layer, Notes.Hertz(e.Note), e.Held, new SoundRandom(instrument.Feel, e.Note * 64 + e.Take * 8 + number), 0, 0, 0);
        }

        return bus;
    }

    private static IEnumerable<Event> Events(Score score, Track track, Instrument instrument, SoundRandom random)
    {
        var limits = instrument.Range.Split(' ').Select(Notes.Number).ToArray();
        var (bar, take, beatSeconds) = (0, 0, 60 / score.Tempo);
        foreach (var section in score.Form.Split(' '))
        {
            var chords = score.Chords[section].Split('|');
            var lines = track.Parts.FirstOrDefault(part => part.Key.Split(' ').Contains(section)).Value?.Split('|');
            for (var i = 0; i < chords.Length; i++, bar++)
            {
                // The bar counts on even where the track has no part, so that later sections start
                // at the right time.
                if (lines == null)
                {
                    continue;
                }

                var steps = lines[i % lines.Length].Split(' ', StringSplitOptions.RemoveEmptyEntries);
                var harmony = chords[i].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Chord.Parse).ToArray();
                for (var step = 0; step < steps.Length; step++)
                {
                    if (steps[step] is "." or "-")
                    {
                        continue;
                    }

                    // Each "-" lengthens the note before it, but only within the bar.
                    var length = 1 + steps.Skip(step + 1).TakeWhile(next => next == "-").Count();
                    var beat = (double)step / steps.Length * score.Beats;
                    var offBeat = Math.Abs(beat % 1 - 0.5) < 0.01;
                    var accent = (step == 0 ? 1 : offBeat ? -1.5 : 0) + steps[step][^1] switch { '!' => 4, ',' => -5, _ => 0 };
                    var start = (bar * score.Beats + beat + (offBeat ? score.Swing : 0)) * beatSeconds;
                    // Rounding to hundredths lets more notes share one recording: an eighth of a
                    // four-beat bar at tempo 120 is held for 0.2375 s, thus 0.24.
                    var held = Math.Round((double)length / steps.Length * score.Beats * beatSeconds * 0.95, 2);
                    // Chords divide the bar evenly: with two chords and eight steps, step 4,
                    // counted from zero, begins the second. The tiny addend keeps a quotient just
                    // below a whole number from picking the chord before.
                    var chord = harmony[(int)((double)step / steps.Length * harmony.Length + 1e-9)];
                    foreach (var (index, name) in steps[step].TrimEnd('!', ',').Split('+').Index())
                    {
                        var note = Pitch(name, chord, track, instrument);
                        if (note < limits[0] || note > limits[1])
                        {
                            throw new InvalidDataException($"section {section}, bar {i + 1}: {name} lies outside the range of {track.Instrument}");
                        }

                        // The two draws shift the start by up to 6 ms and the level by up to 1 dB;
                        // Max keeps the first notes from starting before zero.
                        yield return new Event(Math.Max(0, start + index * track.Strum + 0.006 * random.Next()),
                            note, held, accent + random.Next(), take++ % instrument.Takes);
                    }
                }
            }
        }
    }

    private static int Pitch(string name, Chord chord, Track track, Instrument instrument)
    {
        if (name == "x")
        {
            return Notes.Number(instrument.Note);
        }

        if (name != "B" && !char.IsDigit(name[0]))
        {
            return Notes.Number(name);
        }

        var floor = Notes.Number(track.From);
        if (name == "B")
        {
            return floor + Notes.Up(chord.Bass - floor);
        }

        var degree = int.Parse(name, CultureInfo.InvariantCulture) - 1;
        var above = degree / 7 * 12 + chord.Steps[degree % 7];
        // With a G chord and From at c3 (48), the root lands on 55. Degree 9 lies 14 semitones
        // above it, at 69; Close folds it into the octave above the floor, at 57.
        return track.Close ? floor + Notes.Up(chord.Root + above - floor) : floor + Notes.Up(chord.Root - floor) + above;
    }
}
