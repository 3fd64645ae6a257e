namespace QV.Loading;

/// <summary>Shows the progress of a download that another object runs.</summary>
public interface ILoadingEventTarget
{
    void SetProgress(int dataMax, int fileMax, int data, int file);
}
