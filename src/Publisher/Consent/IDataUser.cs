namespace QuillmoorGames;

/// <summary>What may send something about the player away. As long as there is nobody who does, the player isn't asked for consent.</summary>
public interface IDataUser
{
    bool SendsData => true;
}
