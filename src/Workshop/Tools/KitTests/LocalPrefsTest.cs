/*
 * Saves an int, a string, an object and the typed word in the local preferences, and prints them
 * when asked. Saving and loading share nothing but the key names, so a key must be changed in both
 * methods. Clearing goes through a confirmation, as it empties the whole store and not just the
 * test keys.
 */
using QV.Tools;

namespace QV.SandBox;

/// <summary>Writes a value of each type into the player's preferences and reads them.</summary>
public sealed class LocalPrefsTest : SceneView
{
    /// <summary>An example of a record that a feature might store.</summary>
    public sealed class TestData00(int id, string name, float value)
    {
        public int id = id;
        public string name = name;
        public float value = value;
    }

    readonly InputField testWord = Input("TestWord", "好きな言葉");
    readonly QVButton save = Button("Save", "保存", kind: Kind.Go);
    readonly QVButton load = Button("Load", "読みこみ");
    readonly QVButton clear = Button("AllClear", "すべて消す", kind: Kind.Danger);
    readonly Label values = Label("Values", "", Face.Lead, align: TextAlign.TopLeft);

    protected override SceneObject Build()
    {
        OnTap(save, PrefsTestSave);
        OnTap(load, PrefsTestLoad);
        OnTap(clear, AskToClear);
        return ToolKit.ToolPage(
            "LocalPrefsTest",
            "保存してから読みこむ。再起動のあとも残る",
            testWord.At(TopLeft, 0, 60, 780, 78),
            Down(24, save.WithSize(420, 96), load.WithSize(420, 96), clear.WithSize(420, 96)).At(TopLeft, 0, 180, 420, 360),
            Well("Read", values.At(Fill, 36, 30)).At(TopRight, 0, 60, 840, 480)
        );
    }

    public void PrefsTestSave()
    {
        var prefs = LocalPrefs.Instance;
        // The first three calls turn automatic saving off and the one for TEST_WORD leaves it at
        // its default. Keep that one last, so that the other values are already set by then.
        prefs.Set("INT_TEST", 999, autoSave: false);
        prefs.Set("STR_TEST", "Lazy dog", autoSave: false);
        prefs.Set("OBJ_TEST", new TestData00(100, "あいうえお", 0.5f), autoSave: false);
        prefs.Set("TEST_WORD", testWord.Text);
    }

    public void PrefsTestLoad()
    {
        var prefs = LocalPrefs.Instance;
        // The record may be missing, for example after clearing, so its members are read with ?.
        // and a null leaves its place in the text blank. After a save the line reads 100 あいうえお
        // 0.5.
        var record = prefs.Get<TestData00>("OBJ_TEST");
        values.Text =
            $"INT_TEST  {prefs.Get<int>("INT_TEST")}\nSTR_TEST  {prefs.Get<string>("STR_TEST")}\n"
            + $"OBJ_TEST  {record?.id} {record?.name} {record?.value}\nTEST_WORD  {prefs.Get<string>("TEST_WORD")}";
    }

    /// <summary>Asks first, because this also deletes the account id and so the access to the player's data.</summary>
    async Task AskToClear()
    {
        if (
            await Dialogs.Confirm("すべて消す", "アカウントの番号も消え、いまのゲームには戻れなくなります。", Lifetime, isDestructive: true)
        )
            PrefsTestAllClear();
    }

    /// <summary>
    /// Clears at once and asks nothing, so callers have to ask first, as AskToClear does.
    /// </summary>
    public static void PrefsTestAllClear() => LocalPrefs.Instance.AllClear();
}
