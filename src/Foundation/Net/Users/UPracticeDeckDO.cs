namespace QV.Proxy;

public sealed partial class UPracticeDeckDO
{
    /// <summary>A copy of the characters in the five slots; 0 is an empty one.</summary>
    public int[] CharacterIds
    {
        get => [CharacterId1, CharacterId2, CharacterId3, CharacterId4, CharacterId5];
        set
        {
            VO.character_id_1 = value[0];
            VO.character_id_2 = value[1];
            VO.character_id_3 = value[2];
            VO.character_id_4 = value[3];
            VO.character_id_5 = value[4];
        }
    }

    /// <summary>A copy of the three slot numbers, from 1, in the order in which they join; 0 is a free place.</summary>
    public int[] JoinNumbers
    {
        get => [JoinCharacterNumber1, JoinCharacterNumber2, JoinCharacterNumber3];
        set
        {
            VO.join_character_number_1 = value[0];
            VO.join_character_number_2 = value[1];
            VO.join_character_number_3 = value[2];
        }
    }
}
