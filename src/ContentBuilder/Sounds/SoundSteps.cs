/*
 * Makes one build step for each score and each bank of effects, and a last step that joins their
 * results. A step reads the instruments and its own recipe file, lists the sounds in it as jobs,
 * and renders these in parallel. Clips with the same id are then merged into one with several
 * takes and written as a JSON table named after the step. Join finds the tables by the same naming
 * rule, so it has to be given the steps that Create returned and the folder they write to.
 */
using System.Text.Json;
using Fennow.ContentBuilder.Building;
using Fennow.ContentBuilder.Checks;
using Fennow.ContentBuilder.Sounds.Music;
using Fennow.ContentBuilder.Sounds.Recipes;
using Fennow.Engine.Assets;

namespace Fennow.ContentBuilder.Sounds;

/// <summary>Renders every bank of effects and every score, a step each. The longest, the scores, come first.</summary>
internal static class SoundSteps
{
    private static readonly JsonSerializerOptions rows = new(JsonSerializerDefaults.Web) { WriteIndented = true };

    public static IReadOnlyList<BuildStep> Create(string content)
    {
        var instruments = Path.Combine(content, "sound", "instruments.json");
        return
        [
            .. Files(content, "music").Select(file => Step("music", file, instruments, ScoreJobs)),
            .. Files(content, "effects").Select(file => Step("sounds", file, instruments, EffectJobs)),
        ];
    }

    /// <summary>Joins the rows of all steps into the list of all sounds.</summary>
    public static BuildStep Join(string output, IEnumerable<BuildStep> steps)
    {
        // These paths are the inputs of the joining step and must match what Step writes, so both
        // get the name from TableOf. The order of the steps decides the order of the clips in the
        // list.
        var tables = steps.Select(step => Path.Combine(output, TableOf(step.Name))).ToList();
        return new BuildStep("sounds", tables, written =>
        {
            var clips = tables.SelectMany(table => JsonSerializer.Deserialize<List<Clip>>(File.ReadAllBytes(table), rows)!).ToList();
            File.WriteAllBytes(written.File("sounds.json"), JsonSerializer.SerializeToUtf8Bytes(clips, rows));
            SoundAssets.Write(clips, written);
        });
    }

    private static BuildStep Step(string kind, string file, string instruments, Func<string, MusicRenderer, StepOutput, IEnumerable<SoundJob>> jobs)
    {
        var name = $"{kind}/{Path.GetFileNameWithoutExtension(file)}";
        return new BuildStep(name, [instruments, file], output =>
        {
            var music = new MusicRenderer(ContentFile.Read<InstrumentFile>(instruments).Instruments);
            // AsOrdered keeps the order of the jobs however the threads finish. The merging below
            // depends on it: the first clip of an id supplies everything but the takes, and the
            // takes follow in job order, so three jobs with one take each become one clip with
            // takes 1, 2 and 3.
            var takes = jobs(file, music, output).AsParallel().AsOrdered().Select(job => Make(file, job)).ToList();
            var clips = takes.GroupBy(clip => clip.Id).Select(clip => clip.First() with { Takes = [.. clip.SelectMany(take => take.Takes)] });
            File.WriteAllBytes(output.File(TableOf(name)), JsonSerializer.SerializeToUtf8Bytes(clips, rows));
        })
        { Code = "Sounds/" };
    }

    private static IEnumerable<SoundJob> ScoreJobs(string file, MusicRenderer music, StepOutput output)
    {
        var score = ContentFile.Read<Score>(file);
        return score.Versions.Select(version =>
        {
            // A score "harbor" with a version "night" gets the id "harbor_night".
            var id = version.Key == "" ? score.Id : $"{score.Id}_{version.Key}";
            return new SoundJob(id, () => music.Play(id, score, version.Value, output));
        });
    }

    private static IEnumerable<SoundJob> EffectJobs(string file, MusicRenderer music, StepOutput output)
    {
        var bank = ContentFile.Read<EffectBank>(file);
        // The silent jobs must stay behind the calls. They share the id of a call, so the merging
        // in Step appends their takes to it and keeps the level and other settings of the voiced
        // clip.
        return
        [
            .. (bank.Sounds ?? []).SelectMany(sound => Takes(sound.Key, sound.Value.Variants ?? bank.Variants, _ => sound.Value)),
            .. (bank.Creatures ?? []).SelectMany(creature => creature.Value.Calls.Keys.SelectMany(call => Takes($"voice_{creature.Key}_{call}", bank.Variants,
                take => Voices.Effect(creature.Value, call, take) with { Level = bank.CallLevels?.GetValueOrDefault(call) ?? 0 }))),
            .. (bank.Creatures ?? []).SelectMany(creature => (bank.SilentTakes ?? []).Where(silent => creature.Value.Calls.ContainsKey(silent.Key))
                .Select(silent => Silence($"voice_{creature.Key}_{silent.Key}", silent.Value))),
        ];

        // Takes count from 1, as Voices.Effect subtracts 1 to choose the line of a call. Each job
        // makes its own EffectRenderer, while the MusicRenderer is shared by the jobs that run in
        // parallel.
        IEnumerable<SoundJob> Takes(string id, int count, Func<int, Effect> effect) => Enumerable.Range(1, count)
            .Select(take => new SoundJob(id, () => new EffectRenderer(music, bank).Make(id, take, effect(take), output)));

        // One file serves for all of them.
        SoundJob Silence(string id, int takes) => new(id, () =>
        {
            // Take 0 is free for this, since voiced takes start at 1.
            var silence = new EffectRenderer(music, bank).Make(id, take: 0, Voices.Silence, output);
            return silence with { Takes = [.. Enumerable.Repeat(silence.Takes[0], takes)] };
        });
    }

    /// <summary>Tells a fault in a recipe with the name of its sound.</summary>
    private static Clip Make(string file, SoundJob job)
    {
        // An AggregateException is judged by its inner exception. Only the three kinds that a
        // wrong recipe raises become a finding at the line of the sound; others pass through
        // unchanged.
        try
        {
            return job.Make();
        }
        catch (Exception error) when ((error is AggregateException ? error.InnerException : error) is { } fault
            and (InvalidDataException or FormatException or KeyNotFoundException))
        {
            throw new ContentException([new Finding(file, ContentLine.Of(file, job.Id), job.Id, fault.Message + ".", "")]);
        }
    }

    /// <summary>
    /// The file system promises no order, so sorting by ordinal value gives the same list of steps
    /// on every machine.
    /// </summary>
    private static IEnumerable<string> Files(string content, string kind) =>
        Directory.EnumerateFiles(Path.Combine(content, "sound", kind), "*.json").Order(StringComparer.Ordinal);

    private static string TableOf(string step) => $"{step}.json";

    /// <summary>One file that is to be rendered.</summary>
    private sealed record SoundJob(string Id, Func<Clip> Make);
}
