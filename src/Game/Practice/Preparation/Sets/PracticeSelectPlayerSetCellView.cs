/*
 * Draws one row of the stored-set list: name, five character icons and the buttons. Show fills the
 * row from its set, while taps on save, load and delete are left to the owner, which reaches those
 * buttons through the public properties. Only renaming starts here: the pencil opens the field,
 * and the finished name goes out through onEditSetName with the set's number.
 */
using QV.Practice.UserData;

namespace QV.Practice;

public sealed record PracticeEditSetNameInfo(int SetNum, string Name);

/// <summary>A stored set. Its name can be edited only after a tap on the pencil, and takes two lines if it is long.</summary>
sealed class PracticeSelectPlayerSetCellView(Action<PracticeEditSetNameInfo> onEditSetName) : Cell<UPracticeDeckDO>
{
    readonly InputField setNameInputField = Input("SetName", maxLength: PracticeSelectPlayerSetModel.SET_NAME_LENGTH_MAX);
    readonly QVButton editNameBtn = Round("EditName", "edit");
    readonly HitArea nameInputBlock = Make("NameBlock", new HitArea());
    readonly PracticeSelectPlayerSetIconCellView[] charaIconList = [new(), new(), new(), new(), new()];

    public QVButton SaveSetBtn { get; } = Button("SaveSet", Text("PRACTICE_PLAYER_SET_SAVE"));
    public QVButton LoadSetBtn { get; } = Button("LoadSet", Text("PRACTICE_PLAYER_SET_LOAD"), kind: Kind.On);
    public QVButton DeleteSetBtn { get; } = Round("DeleteSet", "trash");

    protected override SceneObject Build()
    {
        SetEditing(false);
        var helper = setNameInputField.Object.Add(new QVInputFieldHelperRich { Input = setNameInputField });
        helper.Initialize(name =>
        {
            SetEditing(false);
            // An unchanged name is not reported, so opening and leaving the field sends no
            // request.
            if (name != Row.Name)
                onEditSetName(new(Row.Number, name));
        });
        OnTap(
            editNameBtn,
            () =>
            {
                SetEditing(true);
                setNameInputField.Focus();
            }
        );
        return Kit.Row(
            "Set",
            Tone.Main,
            setNameInputField.At(Left, 66, 0, 306, 84),
            nameInputBlock.At(Left, 66, 0, 306, 84),
            editNameBtn.At(Left, 381, 0, 60, 60),
            Across(3, charaIconList).At(Left, 453, 3, 495),
            SaveSetBtn.At(Right, 285, 0, 162, 72),
            LoadSetBtn.At(Right, 90, 0, 192, 72),
            DeleteSetBtn.At(Right, 18, 0, 60, 60)
        );
    }

    void SetEditing(bool isEditing)
    {
        // The block lies over the input field at the same place and size, so while it is active it
        // takes the taps and only the pencil opens the field.
        nameInputBlock.Object.IsActive = !isEditing;
        setNameInputField.Label.Wraps = !isEditing;
    }

    protected override void Show(UPracticeDeckDO set)
    {
        setNameInputField.SetSilently(set.Name ?? "");
        var joined = PracticeUserDataDeck.GetJoinCharaSlotIdList(set);
        // Icons and slots are paired by position, and joined holds character ids, not slot
        // numbers.
        foreach (var (icon, id) in charaIconList.Zip(set.CharacterIds))
            icon.Show(id, joined.Contains(id));
        // A set with no id above 0 can be neither loaded nor deleted, but it can still be saved
        // into.
        DeleteSetBtn.IsInteractable = LoadSetBtn.IsInteractable = PracticeSelectPlayerSetModel.IsUsed(set);
    }
}
