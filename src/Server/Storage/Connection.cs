using Fennow.Server.Players;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Fennow.Server.Storage;

/// <summary>A connection to the database file that keeps its statements prepared.</summary>
internal sealed class Connection : IDisposable
{
    private readonly SqliteConnection connection;
    private readonly Dictionary<string, SqliteCommand> statements = [];

    public Connection(string file)
    {
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        connection.Open();
        connection.CreateFunction<string, string>("look_of", NameLook.Of, isDeterministic: true);
    }

    public bool IsInTransaction => raw.sqlite3_get_autocommit(connection.Handle) == 0;

    public int Execute(string sql, params ReadOnlySpan<object?> values) => Prepared(sql, values).ExecuteNonQuery();

    /// <returns>The first column of the first row, or nothing without a row.</returns>
    public object? Value(string sql, params ReadOnlySpan<object?> values) =>
        Prepared(sql, values).ExecuteScalar() is { } value and not DBNull ? value : null;

    public List<T> Rows<T>(Func<SqliteDataReader, T> read, string sql, params ReadOnlySpan<object?> values)
    {
        using var reader = Prepared(sql, values).ExecuteReader();
        var rows = new List<T>();
        while (reader.Read())
        {
            rows.Add(read(reader));
        }

        return rows;
    }

    /// <summary>After some failures, a full disk among them, SQLite has rolled back by itself; another try would hide the cause.</summary>
    public void RollBackIfOpen()
    {
        if (IsInTransaction)
        {
            Execute("ROLLBACK");
        }
    }

    public void Dispose()
    {
        foreach (var statement in statements.Values)
        {
            statement.Dispose();
        }

        connection.Dispose();
    }

    /// <param name="values">For $0, $1 ... in the statement.</param>
    private SqliteCommand Prepared(string sql, ReadOnlySpan<object?> values)
    {
        if (!statements.TryGetValue(sql, out var statement))
        {
            statement = connection.CreateCommand();
            statement.CommandText = sql;
            statements.Add(sql, statement);
        }

        statement.Parameters.Clear();
        for (var i = 0; i < values.Length; i++)
        {
            statement.Parameters.AddWithValue($"${i}", values[i] ?? DBNull.Value);
        }

        return statement;
    }
}
