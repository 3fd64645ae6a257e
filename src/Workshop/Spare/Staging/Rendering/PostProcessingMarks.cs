namespace QV.PostProcessing;

// These only mark objects for a scene's post-processing set-up.

public sealed class AutoFocus(Transform target) : Component
{
    public Transform Target => target;
}

public sealed class qv_ef_0502_FocalLengthCtrl : Component;

public sealed class qv_ef_0502_VignetteCtrl : Component;
