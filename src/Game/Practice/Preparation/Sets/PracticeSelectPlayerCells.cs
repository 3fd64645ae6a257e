/*
 * Draws the two sides of the set editor: school rows with characters to choose from, and the slots
 * of the set being edited. A school row looks into the shared tmpData to light the characters
 * already chosen, and passes a tap on as a character id. The cells do not change the set
 * themselves; the dialog does so and then shows the rows again, which brings the lit state up to
 * date. Character and slot cells keep the id they last showed in IdentityId.
 */
using Art.Interface;

namespace QV.Practice;

sealed record PracticeSelectPlayerListCellData(int SchoolId, IReadOnlyList<CharacterMaster> CharaList);

/// <summary>A school with its characters.</summary>
sealed class PracticeSelectPlayerListCellView(PracticeSelectPlayerTmpData tmpData, Action<int> onSelectChara)
    : Cell<PracticeSelectPlayerListCellData>
{
    readonly ImageLoader teamLogo = Picture("Logo");
    /// <summary>
    /// A row has five places: a shorter list leaves the rest hidden, and characters after the fifth
    /// are not shown.
    /// </summary>
    readonly PracticeSelectPlayerCellView[] characterList = [new(), new(), new(), new(), new()];

    protected override SceneObject Build()
    {
        // Wired once per cell. IdentityId is read at the tap and not here, so the handler follows
        // whichever character the cell shows by then.
        foreach (var cell in characterList)
            OnTap(cell.SelectBtn, () => onSelectChara(cell.IdentityId));
        return Well("School", teamLogo.At(Left, 18, 0, 102, 102), Across(6, characterList).Aligned(0).At(Right, 0, 0, 780));
    }

    protected override void Show(PracticeSelectPlayerListCellData row)
    {
        teamLogo.LoadImage(AssetDataLoad.GetPracticeLogoImagePath(row.SchoolId)).Forget();
        for (int i = 0; i < characterList.Length; i++)
        {
            var character = row.CharaList.ElementAtOrDefault(i);
            // A slot above 0 means that the character is in the set. Past the end of the list the
            // character is null, and the check keeps its id from being read.
            characterList[i].SetViewContent(character, character != null && tmpData.GetSelectSlot(character.Id) > 0);
        }
    }
}

/// <summary>A character to choose; lit while he is in the set.</summary>
sealed class PracticeSelectPlayerCellView : SceneView
{
    readonly CharaIconSdView characterLogo = new();
    readonly Label charaName = Line("Name", "", Face.Note, align: TextAlign.Center);
    readonly SceneObject selecting = Group(
        "Selecting",
        Image("Plate", Parts.Panel(21, 0), Tone.Lemon).At(Fill),
        Icon("Check", "check", Tone.Ink).At(TopLeft, 6, 9, 27, 27)
    );

    public QVButton SelectBtn { get; } = Area("Character");
    public int IdentityId { get; private set; }

    protected override SceneObject Build()
    {
        SelectBtn.SetSeType(QVConstants.App.Se.SystemSeType.ButtonDecision);
        SelectBtn.Object.ReplaceChildren([selecting, characterLogo.At(Top, 0, 3, 87, 87), charaName.At(Bottom, 0, 3, 138, 27)]);
        // The gap between two cells is wider than the margin of the tutorial's hole.
        return Sized("Cell", new(147, 120), SelectBtn.At(Fill, 3, 2));
    }

    public void SetViewContent(CharacterMaster? character, bool isSelecting)
    {
        // Without a character the cell is only hidden. It keeps its old name, id and picture until
        // a character is shown in it again.
        Object.IsActive = character != null;
        if (character == null)
            return;
        // The tutorial finds the cell by this name.
        SelectBtn.Object.Name = character.LastNameRoma + character.FirstNameRoma;
        IdentityId = character.Id;
        charaName.Text = character.FullName;
        selecting.IsActive = isSelecting;
        characterLogo.Load(character.Id);
    }
}

/// <summary>One slot of the set that is being edited. A tap takes its character out.</summary>
sealed class PracticeSelectPlayerTmpOrgCellView : SceneView
{
    readonly PracticeSelectPlayerSetIconCellView mark = new();
    readonly Label charaName = Line("Name", "", Face.Lead);
    readonly TextPlate position = Tag("Position", "", Tone.Main);
    readonly MarkImage remove = Icon("Remove", "minus", Tone.Muted);

    public QVButton SelectBtn { get; } = Area("Member", Parts.Panel(21, 0));
    public int IdentityId { get; private set; }

    protected override SceneObject Build()
    {
        SelectBtn.Object.ReplaceChildren([
            mark.At(Left, 12, 3, 93, 93),
            charaName.At(TopLeft, 123, 9, 255, 45),
            position.At(BottomLeft, 123, 15, h: 33),
            remove.At(Right, 21, 0, 33, 33),
        ]);
        return Sized("Slot", new(444, 105), SelectBtn.At(Fill));
    }

    /// <summary>
    /// The caller decides canRemove, which governs both the button and the minus sign; the cell
    /// does not derive it from charaId.
    /// </summary>
    public void SetContent(int charaId, bool isJoined, bool canRemove)
    {
        // Stores the id while looking it up. An id that the table does not know gives null, and
        // the slot is then drawn as empty.
        var character = DatabaseManager.Instance.CharacterMasterTable.FindById(IdentityId = charaId);
        mark.Show(charaId, isJoined);
        SelectBtn.SetButtonEnable(canRemove);
        (charaName.Text, charaName.Color) = character == null ? (Text("PRACTICE_EMPTY_SLOT"), Tone.Muted) : (character.FullName, Tone.Ink);
        remove.Object.IsActive = canRemove;
        // Without a character the position is null and matches no entry, so the tag is hidden,
        // just as for a position that is not listed.
        var place = Look.Positions.FirstOrDefault(place => place.Id == character?.Position);
        position.Object.IsActive = place != null;
        if (place != null)
        {
            position.Text = place.Name;
            position.Color = place.Color.ToColor();
        }
    }
}
