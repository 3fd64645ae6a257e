/*
 * Writes the spring bones and colliders of a tree as lines with a key in brackets and a value,
 * such as [hair/radius]0.05, and reads them back onto objects with the same names. Saving collects
 * the entries first and touches the file last. Loading fills loadDic, lets Read turn the entries
 * into parsed changes, runs these, and then has Connect link children and colliders by name. These
 * steps share loadDic and sccolliders, which are emptied at the start of each load.
 */
using System.Globalization;

namespace QV;

/// <summary>
/// Saves the values of all spring bones and colliders below its object as text, and loads them for objects with the same names. A damaged
/// file changes nothing, and a file that could not be loaded again is not written.
/// </summary>
public sealed class springReaderWritter : Component
{
    const string typeSpringBone = "bone";
    const string typeSpringCollider = "collider";
    const char sectionL = '[';
    const char sectionR = ']';
    const char separetor = '/';
    const string springBoneChildKey = "child";
    const string springBoneColliderKey = "collider";
    const string springBoneAxisKey = "boneAxis";
    const string springBoneRadiusKey = "radius";
    const string springBoneIsUseEachKey = "useEach";
    const string springBoneStiffnesKey = "stiffness";
    const string springBoneDragKey = "drag";
    const string springBoneSPForceKey = "force";
    const string springBoneDebugKey = "debug";
    const string springBoneThresKey = "thres";
    const string springColliderRadiusKey = "radius";
    const string springColliderFlatKey = "flat";
    const string springColliderShiftKey = "shift";
    const string springColliderUseCylinderKey = "useCylinder";
    const string springColliderCylinderVecKey = "cylinderVec";
    const string springColliderCylinderLenKey = "cylinderLen";

    readonly Dictionary<string, string> loadDic = [];
    /// <summary>
    /// Colliders by object name. ReadCollider reserves a name with null, and its change puts the
    /// real collider there before Connect looks it up.
    /// </summary>
    readonly Dictionary<string, SpringCollider> sccolliders = [];

    SceneObject root => Object;

    static string Key(params ReadOnlySpan<object> parts) => string.Join(separetor, parts!);

    // ---- saving

    public void saveSpringBones(string fileName)
    {
        // The file is written only when the entries are complete, so an exception for a duplicate
        // or an unsuitable name leaves an existing file as it was.
        var entries = new OrderedDictionary<string, string>();
        foreach (var bone in root.GetAllBelow<SpringBone>())
            Write(entries, bone);
        foreach (var collider in root.GetAllBelow<SpringCollider>())
            Write(entries, collider);
        // Loading ends the key at the first ']', so a name with that character would be cut there.
        if (entries.Keys.FirstOrDefault(static key => key.Contains(sectionR)) is { } name)
            throw new InvalidDataException($"'{name}' cannot be saved: a name must not contain '{sectionR}'");
        File.WriteAllLines(fileName, entries.Select(static entry => $"{sectionL}{entry.Key}{sectionR}{entry.Value}"));
    }

    static void Add(OrderedDictionary<string, string> entries, string key, string value)
    {
        if (!entries.TryAdd(key, value))
            throw new InvalidDataException($"Two spring bones or colliders are called '{key}'; a file can hold one of them");
    }

    /// <summary>The end of a chain without an object of its own is described by an axis, and has no child's name.</summary>
    static void Write(OrderedDictionary<string, string> entries, SpringBone bone)
    {
        string name = bone.Object.Name;
        Add(entries, name, typeSpringBone);
        Add(entries, Key(name, springBoneChildKey), bone.Child?.Object.Name ?? "");
        // Empty slots are dropped before numbering, so the numbers run 0, 1, 2 without a gap.
        // Connect stops at the first missing number.
        foreach (var (i, collider) in bone.Colliders.OfType<SpringCollider>().Index())
            Add(entries, Key(name, springBoneColliderKey, i), collider.Object.Name);
        Add(entries, Key(name, springBoneAxisKey), Text(bone.Reach));
        Add(entries, Key(name, springBoneRadiusKey), Text(bone.Radius));
        Add(entries, Key(name, springBoneIsUseEachKey), Text(bone.UsesOwnValues));
        Add(entries, Key(name, springBoneStiffnesKey), Text(bone.Elasticity));
        Add(entries, Key(name, springBoneDragKey), Text(bone.Drag));
        Add(entries, Key(name, springBoneSPForceKey), Text(bone.Force));
        Add(entries, Key(name, springBoneDebugKey), Text(bone.IsMarked));
        Add(entries, Key(name, springBoneThresKey), Text(bone.Threshold));
    }

    static void Write(OrderedDictionary<string, string> entries, SpringCollider collider)
    {
        // The added 0, as in hand/0, keeps the keys of a collider apart from those of a bone on
        // the same object.
        string node = Key(collider.Object.Name, 0);
        Add(entries, node, typeSpringCollider);
        Add(entries, Key(node, springColliderRadiusKey), Text(collider.Radius));
        Add(entries, Key(node, springColliderFlatKey), Text(collider.IsFlat));
        Add(entries, Key(node, springColliderShiftKey), Text(collider.Center));
        Add(entries, Key(node, springColliderCylinderLenKey), Text(collider.CylinderLength));
        Add(entries, Key(node, springColliderUseCylinderKey), Text(collider.IsCylinder));
        Add(entries, Key(node, springColliderCylinderVecKey), Text(collider.CylinderWay));
    }

    /// <summary>
    /// Seven significant digits, so a third becomes 0.3333333. The invariant culture keeps the
    /// decimal sign a point, which matters because Vector splits its text at commas.
    /// </summary>
    static string Text(float value) => value.ToString("G7", CultureInfo.InvariantCulture);

    static string Text(Vector3 value) => $"{Text(value.X)},{Text(value.Y)},{Text(value.Z)}";

    static string Text(bool value) => value ? "1" : "0";

    // ---- loading

    public void loadSpringBones(string fileName)
    {
        loadDic.Clear();
        sccolliders.Clear();
        foreach (string line in File.ReadLines(fileName))
        {
            // For [hair/radius]0.05 the key is hair/radius and the value 0.05. An end of -1 means
            // that there is no closing bracket, and 0 that the line begins with it, so an empty
            // line is refused too.
            int end = line.IndexOf(sectionR);
            if (end < 1 || !loadDic.TryAdd(line[1..end], line[(end + 1)..]))
                throw new InvalidDataException($"'{line}' is no entry, or is there twice");
        }
        SceneObject[] nodes = [.. root.Tree(includeInactive: true)];
        // All values are read before the first one is set, so that a damaged file leaves the rig as it was.
        Action[] changes = [.. nodes.SelectMany(Read)];
        // All changes run before the first Connect, because a bone may name a collider of an
        // object that comes later in the tree.
        changes.Foreach(static change => change());
        foreach (var node in nodes)
            if (loadDic.GetValueOrDefault(node.Name) == typeSpringBone)
                Connect(node);
        (root.Get<SpringManager>() ?? root.Add(new SpringManager())).Bones = [.. root.GetAllBelow<SpringBone>()];
    }

    IEnumerable<Action> Read(SceneObject node)
    {
        if (loadDic.GetValueOrDefault(node.Name) == typeSpringBone)
            yield return ReadBone(node);
        // Tries hand/0, hand/1 and so on until a number is missing. A second collider for the same
        // object throws in ReadCollider, where the name is already taken.
        for (int i = 0; loadDic.TryGetValue(Key(node.Name, i), out string? type); i++)
            if (type == typeSpringCollider)
                yield return ReadCollider(node, Key(node.Name, i));
    }

    /// <summary>
    /// Parses into locals that the returned change captures, so unreadable text throws here, before
    /// the rig is touched. An object without a bone gets one when the change runs.
    /// </summary>
    Action ReadBone(SceneObject node)
    {
        string name = node.Name;
        // Only checks that the entry exists. Connect reads it after the changes have run, when an
        // exception would leave the rig half loaded.
        _ = Value(name, springBoneChildKey);
        var axis = Vector(name, springBoneAxisKey);
        var force = Vector(name, springBoneSPForceKey);
        float radius = Number(name, springBoneRadiusKey);
        float threshold = Number(name, springBoneThresKey);
        float stiffness = Number(name, springBoneStiffnesKey);
        float drag = Number(name, springBoneDragKey);
        bool usesOwn = Flag(name, springBoneIsUseEachKey);
        bool isMarked = Flag(name, springBoneDebugKey);
        return () =>
        {
            var bone = node.Get<SpringBone>() ?? node.Add(new SpringBone());
            bone.Reach = axis;
            bone.Force = force;
            bone.Radius = radius;
            bone.Threshold = threshold;
            bone.Elasticity = stiffness;
            bone.Drag = drag;
            bone.UsesOwnValues = usesOwn;
            bone.IsMarked = isMarked;
        };
    }

    Action ReadCollider(SceneObject node, string key)
    {
        var center = Vector(key, springColliderShiftKey);
        var way = Vector(key, springColliderCylinderVecKey);
        float radius = Number(key, springColliderRadiusKey);
        float length = Number(key, springColliderCylinderLenKey);
        bool isFlat = Flag(key, springColliderFlatKey);
        bool isCylinder = Flag(key, springColliderUseCylinderKey);
        // Reserving the name while still reading makes a duplicate throw before anything on the
        // rig changes.
        if (!sccolliders.TryAdd(node.Name, null!))
            throw new InvalidDataException($"Two colliders are called '{node.Name}'");
        return () =>
        {
            var collider = sccolliders[node.Name] = node.Get<SpringCollider>() ?? node.Add(new SpringCollider());
            collider.Center = center;
            collider.CylinderWay = way;
            collider.Radius = radius;
            collider.CylinderLength = length;
            collider.IsFlat = isFlat;
            collider.IsCylinder = isCylinder;
        };
    }

    /// <summary>A child must be a direct child of its bone.</summary>
    void Connect(SceneObject node)
    {
        var bone = node.Get<SpringBone>()!;
        string child = Value(node.Name, springBoneChildKey);
        // Empty text clears the link, and so does a name that no direct child has.
        bone.Child = child == "" ? null : node.Children.FirstOrDefault(part => part.Name == child)?.Transform;
        List<SpringCollider?> colliders = [];
        // The length of the list is the next number to look for. A collider that is not found is
        // added as null, so the length still grows and later colliders keep their positions.
        while (loadDic.TryGetValue(Key(node.Name, springBoneColliderKey, colliders.Count), out string? name))
        {
            var collider = sccolliders.GetValueOrDefault(name).Alive();
            if (collider == null)
                App.Current.Log.Info($"The collider '{name}' of '{node.Name}' was not found; it may lie outside the rig");
            colliders.Add(collider);
        }
        bone.Colliders = [.. colliders];
    }

    string Value(string node, string key) =>
        loadDic.TryGetValue(Key(node, key), out string? value) ? value : throw new InvalidDataException($"'{node}' has no '{key}'");

    float Number(string node, string key) => Number(Value(node, key));

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// 1 is true and any other whole number false. Text that is no integer throws.
    /// </summary>
    bool Flag(string node, string key) => int.Parse(Value(node, key), CultureInfo.InvariantCulture) == 1;

    /// <summary>
    /// Needs exactly three parts: 0,-1,0.5 gives X 0, Y -1 and Z 0.5, while 0,-1 throws.
    /// </summary>
    Vector3 Vector(string node, string key) =>
        Value(node, key).Split(',') is [var x, var y, var z]
            ? new(Number(x), Number(y), Number(z))
            : throw new InvalidDataException($"'{Key(node, key)}' is no vector");
}
