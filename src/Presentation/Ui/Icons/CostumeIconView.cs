using R3;

namespace QV.UI;

/// <summary>The thumbnail of a costume, with a mark while the character wears it.</summary>
public sealed class CostumeIconView(string name = "CostumeIcon") : IconBase(name)
{
    readonly TextPlate worn = Tag("Worn", "着用中", Tone.Good);

    public Observable<Unit> OnCostumeIconButtonClickAsObservable() => IconButtonOnClickAsObservable();

    public Observable<Unit> OnCostumeIconButtonLongPressAsObservable() => IconButtonOnLongPressAsObservable();

    protected override SceneObject Build()
    {
        var root = base.Build();
        Body.AddChild(worn.At(TopLeft, -6, -9, h: 30));
        ShowAmount(false);
        SetWareIconActive(false);
        return root;
    }

    /// <summary>Ends when the picture is loaded.</summary>
    /// <param name="isOtherRole">
    /// Shows the uniform of the other role: the field uniform of a goalkeeper, the goalkeeper's uniform of all others.
    /// </param>
    public Task InitializeView(int costumeId, CostumeIconType costumeIconType, bool isOtherRole = false)
    {
        string path = QVConstants.Images.Costume.GetCostumeName(costumeId, costumeIconType);
        return Picture.LoadImage(isOtherRole ? path.Replace("_png", "_swap_png", StringComparison.Ordinal) : path);
    }

    public void SetWareIconActive(bool isShown) => worn.Object.IsActive = isShown;

    public void SetButtonActive(bool isEnabled) => Button.SetButtonEnable(isEnabled);

    public void SetButtonAnimActive(bool isEnabled) => Button.SetAnimationEnable(isEnabled);
}
