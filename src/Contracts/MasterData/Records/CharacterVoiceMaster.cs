/*
 * Tests text columns of a voice row against the empty text.
 */
namespace QV.MasterData;

public sealed partial class CharacterVoiceMaster
{
    public bool HasVoice => FileName != "";
    public bool HasSelector => CueSelecta != "";
}
