namespace QV.CutScene;

/// <summary>A stadium whose parts a timeline can hide and show.</summary>
public interface IStadiumControlEmit
{
    void OnChangeStadiumObject(IReadOnlyList<string> targetObjects, bool isActive);
}
