namespace QV.Loading;

/// <summary>Shows the progress of a work that somebody else does.</summary>
public interface ILoadingEventTarget
{
    void SetProgress(int dataMax, int fileMax, int data, int file);
}
