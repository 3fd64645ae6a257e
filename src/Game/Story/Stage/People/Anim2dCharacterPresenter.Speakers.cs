using static QV.ADV.EAdvAnim2DLayer;

namespace QV.ADV;

/// <summary>Who is bright, who is dim, and who stands in front.</summary>
public sealed partial class Anim2dCharacterPresenter
{
    IEnumerable<A2DModelCore> InView => All.Where(static core => core.Anim2DLayer.IsChangeMaskLayerType());

    void Speak(A2DModelCore core, float timeScale)
    {
        core.AutoMouthTimeScale = timeScale;
        core.IsCutInAutoMouth = false;
        layers.SetLayer(core, SpeakerAnim2D);
    }

    void Mask(A2DModelCore core) => layers.SetLayer(core, EAdvAnim2DLayer.Anim2D);

    /// <summary>Makes one character the only speaker and puts him in front. One who is hidden or fading leaves everybody dim.</summary>
    public void OnSpeakerLayer(string id, float timeScale)
    {
        if (GetA2DModel(id) is not { } speaker)
            return;
        MaskAllCharacter();
        if (!speaker.Anim2DLayer.IsChangeMaskLayerType())
            return;
        Speak(speaker, timeScale);
        int order = speaker.SortingOrder = characters.Count;
        foreach (var other in All.Where(core => core != speaker))
        {
            other.SortingOrder = --order;
            other.AutoMouthTimeScale = 0;
        }
    }

    public void MaskAllCharacter()
    {
        foreach (var core in InView)
            Mask(core);
    }

    public void AllSpeakCharacter(float timeScale)
    {
        foreach (var core in InView)
            Speak(core, timeScale);
    }

    /// <summary>Hides everybody, for a cut-in.</summary>
    public void MaskAllFadeCharacter()
    {
        foreach (var core in InView)
            layers.SetLayer(core, FadeAnim2D);
    }

    /// <summary>Unmasking also brings back those who are hidden.</summary>
    public void OnUpdateMask(string[] ids, bool isMask, float timeScale)
    {
        foreach (var core in ids.Select(GetA2DModel).OfType<A2DModelCore>())
            if (!isMask)
                Speak(core, timeScale);
            else if (core.Anim2DLayer.IsChangeMaskLayerType())
                Mask(core);
    }

    /// <param name="offsets">For each id, how many steps behind the front he stands. The others keep the table's order.</param>
    public void OnUpdateOrder(string[] ids, int[] offsets)
    {
        int count = characters.Count;
        int next = count;
        var named = new Dictionary<string, int>();
        foreach (var (id, offset) in ids.Zip(offsets).Where(pair => characters.ContainsKey(pair.First)))
            named[id] = count - offset;
        foreach (var (place, (id, core)) in characters.Index())
        {
            next--;
            core.SortingOrder = named.TryGetValue(id, out int order) ? order : next + (named.ContainsValue(count - place) ? 0 : 1);
        }
    }
}
