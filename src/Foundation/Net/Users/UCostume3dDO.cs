namespace QV.Proxy;

public sealed partial class UCostume3dDO
{
    /// <summary>Takes the "new" mark off at once; the server's word comes with a later answer.</summary>
    public void SetNew(int value) => VO.is_new = value;
}
