/*
 * Tests the stores and helpers that hold or turn values: runtime values and the label texts built
 * from them, table files, canned API answers, deep copies, digests and list helpers. The runtime
 * value tests share one store addressed by number, so a key set in one place is read back through
 * fields and labels elsewhere. The table test writes its files first and then lets
 * MasterDataManager load them by name.
 */
using QV.Utility;
using Tollbeck;
using ValueType = Tollbeck.RuntimeValueSetting.ValueType;

namespace Game.Tests.Framework;

public sealed class ValueTests : GameTest
{
    [Fact]
    public void Values_convert_and_tell_of_real_changes()
    {
        int changes = 0;
        RuntimeValue.AddChanged(1, () => changes++);
        RuntimeValue.Set(1, 2.5f);
        // Setting an equal value again tells nobody, so the count below is still 1.
        RuntimeValue.Set(1, 2.5f);
        // The one stored float is read in three types: 2.5 gives 2, "2.5" and true. Key 9 was
        // never set and reads as 0.
        Assert.Equal(
            (1, 2, "2.5", true, 0),
            (changes, RuntimeValue.Get<int>(1), RuntimeValue.Get<string>(1), RuntimeValue.Get<bool>(1), RuntimeValue.Get<int>(9))
        );
        // The count goes from 1 to 4, so three of the next four calls tell of a change and one
        // does not.
        RuntimeValue.Set(1, 2f);
        RuntimeValue.Set(1, 2);
        RuntimeValue.Delete(1);
        RuntimeValue.Delete(1);
        Assert.Equal((4, false), (changes, RuntimeValue.Contains(1)));
        var field = new IntRuntimeValue(7);
        field.Value++;
        // With a key the field reads and writes the shared store; with key 0 it uses its own
        // value. The 3 goes to the store, and the 8 from before is there again once the key is 0.
        field.RuntimeValueKey = 2;
        field.Value = 3;
        Assert.Equal(3, RuntimeValue.Get<int>(2));
        field.RuntimeValueKey = 0;
        Assert.Equal(8, field.Value);
        RuntimeValue.Set(3, new Version(1, 2));
        // A type without a conversion still gives its text, but reads as 0 when a number is asked
        // for.
        Assert.Equal(("1.2", 0), (RuntimeValue.Get<string>(3), RuntimeValue.Get<int>(3)));
        var text = new StringRuntimeValue("x") { RuntimeValueKey = 3 };
        // Null is stored as a value and does not delete the key.
        text.Value = null;
        Assert.Equal((null, true), (text.Value, RuntimeValue.Contains(3)));
    }

    [Fact]
    public void Several_replacements_share_one_label()
    {
        new RuntimeValueSetting { values = [new(5, "Goals", ValueType.Int), new(6, "Team", ValueType.String)] }.Enable();
        Assert.Equal([5], RuntimeValueSetting.GetTypeKeys(ValueType.Int, ValueType.Float));
        // Marks are matched by exact case, so [%goals] stays as it is. [%Goals] and [%Version]
        // have no value yet and become empty.
        var label = new Label { Text = "[%Goals][%Goals] [%goals] [%Version]at [%time]" };
        var time = new ReplaceTextTime { Format = ReplaceTextTime.FormatType.ToString };
        var values = new ReplaceTextRuntimeValue();
        SceneObject.Flat("Score", label, values, time).Show();
        // Time 0 is the Unix epoch, shown nine hours ahead of UTC.
        Assert.Equal(" [%goals] at 1970/01/01 09:00:00", label.Text);
        RuntimeValue.Set(5, 3);
        time.Value = 60;
        // The marks are gone from the shown text by now, so the two replacers must work from the
        // template they remember. Replacing in the shown text would leave nothing to update.
        Assert.Equal("33 [%goals] at 1970/01/01 09:01:00", label.Text);
        // Apply returns the filled text and also puts it on the label: [%Team] is empty, which
        // leaves " 3". The last check reads this text again, since after Destroy the change to 4
        // no longer arrives.
        Assert.Equal("環湾 3", values.Apply("[%Team] [%Goals]").Insert(0, "環湾"));
        label.Object.Destroy();
        RuntimeValue.Set(5, 4);
        Assert.Equal(" 3", label.Text);
    }

    [Fact]
    public void Tables_stay_in_their_folder_and_a_broken_one_is_empty()
    {
        var manager = MasterDataManager.Instance;
        // The catalogue lists m_none, which has no file, and does not list m_unknown. Loading
        // either one gives false.
        FileAccessor.SaveBytes(
            MasterDataManager.GetPath(MasterDataManager.MASTER_CATALOG, ".json"),
            """{"list":[{"table":"m_one"},{"table":"m_none"}]}"""u8
        );
        FileAccessor.SaveBytes(MasterDataManager.GetPath("m_one", ".json"), """{"list":[{"table":"x"}]}"""u8);
        manager.Initialize(new Tables());
        Assert.Equal((true, false, false), (manager.LoadTable("m_one"), manager.LoadTable("m_none"), manager.LoadTable("m_unknown")));
        Assert.Equal("x", manager.GetTableForList<MasterCatalog>("m_one")![0].table);
        // A failed load also drops the rows read before, so callers get null and not old data.
        FileAccessor.SaveBytes(MasterDataManager.GetPath("m_one", ".json"), "{"u8);
        Assert.False(manager.LoadTable("m_one"));
        Assert.Null(manager.GetTableForList<MasterCatalog>("m_one"));
        manager.DeleteAllTable();
        Assert.False(File.Exists(MasterDataManager.GetPath("m_one", ".json")));
        Assert.Throws<TollbeckException>(() => MasterDataManager.GetPath("../player", ".json"));
    }

    sealed class Tables : IGenerateResolver
    {
        /// <summary>
        /// Gives the same type for each name, which is why m_one is written in the shape of a
        /// catalogue.
        /// </summary>
        public IJsonData? CreateInstance(string typeName) => new JsonData<MasterCatalog>();
    }

    [Fact]
    public void Canned_answers_fall_back_to_the_first_text()
    {
        // Collects what is logged, to show that falling back to the first text or to an empty one
        // is silent.
        var warnings = new List<string>();
        App.Log.Written += (_, line) => warnings.Add(line);
        new ApiSetting
        {
            options =
            [
                new("shop/list", true, ["one", "two"]),
                new("shop/buy", true, ["one"]) { script = nameof(MasterDataManager) },
                new("shop/none", false, null),
            ],
        }.Enable();
        Assert.Equal((true, false, false), (ApiSetting.IsDummy("shop/list"), ApiSetting.IsDummy("shop/none"), ApiSetting.IsDummy("home")));
        Assert.Equal(
            ("one", "one", ""),
            (ApiSetting.GetData("shop/list", null), ApiSetting.GetData("shop/buy", null), ApiSetting.GetData("shop/none", null))
        );
        Assert.Empty(warnings);
    }

    sealed class Node
    {
        public readonly Dictionary<Node, int[]> Counts = [];
        public Node? Next;
    }

    [Fact]
    public void A_deep_copy_shares_nothing()
    {
        var source = new Node { Next = new() };
        source.Next.Next = source;
        // The key is itself a copied object. The lookup below works only if the copied dictionary
        // is keyed by the copied node.
        source.Counts[source.Next] = [1, 2];
        var copy = CopyUtils.Copy(source);
        Assert.Same(copy, copy.Next!.Next);
        copy.Counts[copy.Next][0] = 9;
        Assert.Equal(1, source.Counts[source.Next][0]);
        Assert.Throws<NotSupportedException>(() => CopyUtils.Copy<object>(new[] { new MemoryStream() }));
    }

    [Fact]
    public void Digests_are_upper_case_and_nothing_has_none()
    {
        Assert.Equal("900150983CD24FB0D6963F7D28E17F72", SystemUtility.ComputeHashMD5("abc"));
        // Null bytes, an empty text and an empty text for SHA512 have three different answers;
        // callers must not expect one common value for "nothing".
        Assert.Equal(
            ("Empty", "", null),
            (SystemUtility.ComputeHashMD5((byte[]?)null), SystemUtility.ComputeHashMD5(""), SystemUtility.ComputeHashSHA512(""))
        );
        Assert.Equal((32, null), (SystemUtility.CreateToken(16)?.Length, SystemUtility.CreateToken(0)));
    }

    [Fact]
    public void Lists_pop_from_both_ends_and_read_beyond_them()
    {
        List<string?> list = ["a", null, "c"];
        // The calls run from left to right. The first null is the stored element and the second
        // comes from the empty list, so a caller cannot tell them apart.
        Assert.Equal(("c", "a", null, null), (list.PopLast(), list.PopFirst(), list.PopFirst(), list.PopFirst()));
        // A 0 counts as a found value although it is the default of int; a null element, like a
        // missing list, does not.
        Assert.True(QV.ListTryValueUtility.TryIndexOfValue([0], 0, out int _));
        Assert.False(QV.ListTryValueUtility.TryIndexOfValue<string?>([null], 0, out _));
        Assert.False(QV.ListTryValueUtility.TryIndexOfValue<int>(null, 0, out _));
    }
}
