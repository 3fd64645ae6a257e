/*
 * Turns the drill files into one shared skeleton bundle and one template bundle for each drill.
 * List reads the files first, checks that each practice menu has a drill, and then yields the
 * bundles with functions that pack them. Those functions parse the text through Read, so a mistake
 * in the JSON shows only when a bundle is packed. PackSkeleton merges the clips of the files,
 * while PackKit paints a drill's pictures and builds a small rig for each prop.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Art.Drills;
using Art.Small;
using Engine;
using Tarnwick;

namespace QV.World;

/// <summary>
/// Packs content/practice/drills. The clips of all files join those of the small figures' skeleton; each file's pictures
/// and props become the template of its drill.
/// </summary>
static class DrillFiles
{
    const string Skeleton = "Skeleton/SkeletonDatas/skeleton_sd_material.mat";

    /// <summary>
    /// The web defaults match property names without regard to case, so "clips" in a file fills
    /// Clips.
    /// </summary>
    static readonly JsonSerializerOptions reading = new(JsonSerializerDefaults.Web)
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    /// <summary>
    /// A file may leave out any of the three sections; it is then null, and the packing methods
    /// treat it as empty.
    /// </summary>
    sealed record Source(JsonObject? Clips, Dictionary<string, string[]>? Pictures, Dictionary<string, PropSource>? Props);

    /// <param name="Parts">
    /// From back to front: "name picture x y", followed by the name of the part that carries it, if it is not the prop's root.
    /// </param>
    sealed record PropSource(string[] Parts, JsonObject? Clips);

    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        // The ordinal order fixes the order in which texts join the skeleton's recipe and clips
        // are merged, whatever order the file system returns.
        var files = Directory
            .GetFiles(Path.Combine(world.ContentFolder, "practice/drills"), "*.json")
            .Order(StringComparer.Ordinal)
            .Select(static file => (Name: Path.GetFileNameWithoutExtension(file), Text: File.ReadAllText(file)))
            .ToArray();
        // A menu's scene must be "Practice" followed by a file name without its extension: the
        // scene PracticePass needs Pass.json. Since this is an iterator, the check runs when the
        // first entry is requested.
        foreach (var menu in world.Lines("practice/menus"))
            if (!files.Any(file => menu["scene"] == $"Practice{file.Name}"))
                throw menu.Wrong($"there is no drill '{menu["scene"]}' in practice/drills");
        yield return WorldFile.Bundle(Skeleton, () => PackSkeleton(files)) with
        {
            Recipe = SmallPainter.Rig + SmallPainter.Clips + string.Concat(files.Select(static file => file.Text)),
        };
        foreach (var (name, text) in files)
        {
            string path = $"Templates/Practice/Practice{name}.template";
            yield return WorldFile.Bundle(path, () => PackKit(path, Read(name, text))) with
            {
                Recipe = text,
            };
        }
    }

    static ContentException Wrong(string drill, int line, string reason) => new($"practice/drills/{drill}.json", line, reason);

    static Source Read(string name, string text)
    {
        try
        {
            // A file that holds only the JSON word null gives a null result, which becomes a
            // source without content.
            return JsonSerializer.Deserialize<Source>(text, reading) ?? new(null, null, null);
        }
        catch (JsonException fault)
        {
            throw Wrong(name, (int)(fault.LineNumber ?? 0) + 1, fault.Message);
        }
    }

    static BundleWriter PackSkeleton((string Name, string Text)[] files)
    {
        var all = JsonNode.Parse(SmallPainter.Clips)!.AsObject();
        // A clip name must be new both to SmallPainter.Clips and to the files merged before. Each
        // clip is cloned because a JSON node can have only one parent, and it still belongs to its
        // file's tree.
        foreach (var (file, text) in files)
        foreach (var (name, clip) in Read(file, text).Clips ?? [])
            if (!all.TryAdd(name, clip!.DeepClone()))
                throw Wrong(file, 1, $"the clip '{name}' is in another file too");
        return new BundleWriter().Text(Skeleton, SmallPainter.Rig).Text("clips", Checked(SmallPainter.Rig, all));
    }

    /// <summary>Reads the clips once, so that a mistake in them stops the build instead of a drill.</summary>
    static string Checked(string rig, JsonObject clips)
    {
        string text = clips.ToJsonString();
        SkeletonRig.Read(rig, text);
        return text;
    }

    static BundleWriter PackKit(string path, Source source)
    {
        var (picture, parts) = SmallFiles.Painted(new DrillPictures(source.Pictures ?? []).Page(SmallFiles.Scale));
        var props = source.Props ?? [];
        // Prop names are joined by spaces and also form the keys "rig.name" and "clips.name", so a
        // name must not contain a space.
        var bundle = new BundleWriter().Picture(path, picture).Text("parts", parts).Text("props", string.Join(' ', props.Keys));
        foreach (var (name, prop) in props)
        {
            string rig = RigOf(prop);
            bundle.Text("rig." + name, rig).Text("clips." + name, Checked(rig, prop.Clips ?? []));
        }
        return bundle;
    }

    /// <summary>
    /// Builds a rig with one bone and one slot for each part. A part's fifth field must name
    /// another part of the same prop, as First throws for an unknown name, and carriers must not
    /// form a ring, as Depth would not end.
    /// </summary>
    static string RigOf(PropSource prop)
    {
        var parts = prop.Parts.Select(static part => part.Split(' ', StringSplitOptions.RemoveEmptyEntries)).ToArray();
        // Parts are listed in drawing order, but a bone must come after the one that carries it.
        int Depth(string[] part) => part.Length > 4 ? 1 + Depth(parts.First(other => other[0] == part[4])) : 0;
        // With body, arm on body and hand on arm, the depths are 0, 1 and 2, so the bones run
        // root, body, arm, hand. The sort is stable, and the slots keep the listed order from back
        // to front.
        return JsonSerializer.Serialize(
            new
            {
                Bones = parts
                    .OrderBy(Depth)
                    .Select(static part => new SkeletonBone(
                        part[0],
                        part.ElementAtOrDefault(4) ?? "root",
                        SectionText.Number(part[2]),
                        SectionText.Number(part[3])
                    ))
                    .Prepend(new("root")),
                Slots = parts.Select(static part => new SkeletonSlot(part[0], part[0], part[1])),
                Limbs = Array.Empty<SkeletonLimb>(),
                Faces = new Dictionary<string, string> { ["normal"] = "open own own" },
            },
            JsonSerializerOptions.Web
        );
    }
}
