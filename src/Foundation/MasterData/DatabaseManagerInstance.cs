namespace QV.MasterData;

public static class DatabaseManagerInstance
{
    extension(DatabaseManager)
    {
        /// <summary>The master tables of this run.</summary>
        public static DatabaseManager Instance => App.Current.Single<DatabaseManager>();
    }
}
