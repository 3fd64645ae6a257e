namespace QV.Title;

/// <summary>A question where no answer stands for no: Escape leads back to the title, and the next tap asks again.</summary>
sealed class TitleChoice(string name, DialogSize size = DialogSize.Small) : FrameDialog(name, size)
{
    public override void OnClickAndroidBackKey() => Hide();
}
